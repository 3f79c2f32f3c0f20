import { StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { TwoButtonFooter } from '../buttons/TwoButtonFooter';
import {
  NameAndDescription,
  type Naming,
  type NamingFields,
  useNameAndDescription,
} from '../fields/NameAndDescription';
import { Form } from './Form';

interface Props {
  heading: string;
  fields: NamingFields;
  isSending: boolean;
  /** Called only when both fields are filled in. */
  onCreate: (trimmed: Naming, asTyped: Naming) => void;
  onCancel: () => void;
}

/** The form for the name and the description of a new list or group. Render it inside a sheet. */
export function CreateForm({ heading, fields, isSending, onCreate, onCancel }: Props) {
  const form = useNameAndDescription();
  const create = () => {
    const trimmed = form.check();
    if (trimmed) onCreate(trimmed, form.texts);
  };
  return (
    <Form
      contentStyle={styles.content}
      foot={
        <TwoButtonFooter
          loading={isSending}
          onCancel={onCancel}
          onCreate={create}
          style={styles.foot}
        />
      }
      isSending={isSending}
    >
      <Text role="heading" style={styles.heading}>
        {heading}
      </Text>
      <NameAndDescription fields={fields} form={form} />
    </Form>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: CorValues.padding },
  heading: { ...textStyle('headerTitle-bold-black'), paddingVertical: 12 },
  foot: { padding: CorValues.padding },
});
