import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ToastMessageTypes } from '@/core/constants/notices';
import { cogModalTypes, showModal } from '@/core/dialogs/ModalHost';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { showToast } from '@/core/toast';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { TwoButtonFooter } from '@/ui_kit/buttons/TwoButtonFooter';
import { FormTextField } from '@/ui_kit/fields/FormTextField';
import { LoginFields } from '@/ui_kit/fields/LoginFields';
import { BottomSheet } from '@/ui_kit/frames/BottomSheet';
import { Form } from '@/ui_kit/frames/Form';
import { FormPage } from '@/ui_kit/frames/FormPage';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import type { Look } from './Look';
import { WithState } from './WithState';

const styles = StyleSheet.create({
  padded: { padding: CorValues.padding },
  sides: { paddingHorizontal: CorValues.padding },
  link: { justifyContent: 'center', minHeight: 44 },
});

const nothing = () => {};
const inWindow = (page: ReactNode) => <View style={{ height: 340 }}>{page}</View>;

const fields = (...titles: string[]) =>
  titles.map((title) => (
    <WithState key={title} start="">
      {(value, setValue) => (
        <FormTextField
          id={title}
          onChange={({ text }) => setValue(text)}
          title={title}
          value={value}
        />
      )}
    </WithState>
  ));
const few = fields('Name your group', 'Description');
const many = fields(...'Name Username Website Bio Email Phone Street Town Country'.split(' '));

const Link = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <PressArea onPress={onPress} style={styles.link}>
    <Text style={textStyle('large-semiBold-linkBlue')}>{title}</Text>
  </PressArea>
);

const fail = () => showToast(ToastMessageTypes.ERROR, 'An error has occurred.');
const offerMenu = () => showModal(cogModalTypes.cogMenu, { menu: [{ text: 'Snap a Photo' }] });

function Sheet({ isFull, children }: { isFull?: boolean; children: ReactNode }) {
  const [visible, setVisible] = useState(false);
  const close = () => setVisible(false);
  return (
    <>
      <View style={styles.sides}>
        <Link onPress={() => setVisible(true)} title="Open" />
      </View>
      <BottomSheet aria-label="New group" isFull={isFull} onClose={close} visible={visible}>
        <Form
          contentStyle={styles.padded}
          foot={<TwoButtonFooter onCancel={close} onCreate={fail} style={styles.padded} />}
        >
          {children}
          <Link onPress={offerMenu} title="Add a picture" />
        </Form>
      </BottomSheet>
    </>
  );
}

export const forms: Look[] = [
  { name: 'BottomSheet with a form', look: <Sheet>{few}</Sheet> },
  { name: 'BottomSheet with a long form', look: <Sheet>{many}</Sheet> },
  { name: 'BottomSheet at full height', look: <Sheet isFull>{few}</Sheet> },
  {
    name: 'Form',
    look: inWindow(
      <Form
        contentStyle={styles.padded}
        foot={<ContinueButton canContinue onNext={nothing} style={styles.padded} />}
      >
        {many}
      </Form>,
    ),
  },
  {
    name: 'LoadMoreList with fields',
    look: inWindow(
      <LoadMoreList
        dataList={many}
        hasFields
        listContainerStyles={styles.padded}
        renderRow={(field) => field}
      />,
    ),
  },
  {
    name: 'FormPage with LoginFields',
    look: inWindow(
      <FormPage button={{ onNext: nothing }} header={{ heading: 'Enter your current password' }}>
        <LoginFields onChange={nothing} password="a secret" />
      </FormPage>,
    ),
  },
];
