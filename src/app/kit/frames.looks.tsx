import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, TextInput } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { KeyboardDismissView } from '@/ui_kit/frames/KeyboardDismissView';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { images } from '@/ui_kit/images/images';
import type { Look } from './Look';

const styles = StyleSheet.create({
  field: { backgroundColor: colours.lightestGrey, margin: 16, padding: 12 },
});

const nothing = () => {};
const inWindow = (page: ReactNode) => <View style={{ height: 200 }}>{page}</View>;
const content = (
  <Text style={[textStyle('large-regular-black'), { padding: 16 }]}>What the page shows</Text>
);
const backButton = { icon: images['final-images/ic_back.png'], func: nothing };
const story =
  'Everything that people have said about this show since its first episode, newest first, with the stars they gave it and what their friends thought of it.';

export const frames: Look[] = [
  {
    name: 'PageContainer',
    look: inWindow(
      <PageContainer headerBgColour={colours.headerGrey}>
        <PageHeader onBack={nothing} title="Settings" />
        {content}
      </PageContainer>,
    ),
  },
  {
    name: 'ScreenWrapper',
    look: inWindow(
      <ScreenWrapper headerTitle="Continue listening" leftButton={backButton}>
        {content}
      </ScreenWrapper>,
    ),
  },
  {
    name: 'ScreenWrapper, with all of it',
    look: inWindow(
      <ScreenWrapper
        bodyColor={colours.offWhite}
        headerColor={colours.splashYellow}
        headerDescription={story}
        headerTitle="EVERY REVIEW"
        leftButton={backButton}
        rightButton={{
          icon: images['final-images/search-icon.png'],
          func: nothing,
          label: 'Search',
        }}
      >
        {content}
      </ScreenWrapper>,
    ),
  },
  {
    name: 'KeyboardDismissView',
    look: inWindow(
      <KeyboardDismissView>
        <TextInput
          aria-label="Email"
          defaultValue="A tap beside the field closes the keyboard"
          style={[textStyle('large-regular-black'), styles.field]}
        />
      </KeyboardDismissView>,
    ),
  },
];
