import type { ComponentProps, ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { KeyboardDismissView } from '@/ui_kit/frames/KeyboardDismissView';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { sides } from './layout';

interface Props {
  header: ComponentProps<typeof ImageHeader>;
  button: ComponentProps<typeof ContinueButton>;
  /** The fields. */
  children?: ReactNode;
}

/** A picture with what it is about, a few fields, and one button; it makes way for the keyboard. */
export const FormPage = ({ header, button, children }: Props) => (
  <PageContainer>
    <KeyboardAvoidingView
      behavior="position"
      contentContainerStyle={styles.page}
      style={styles.page}
    >
      <ImageHeader {...header} />
      <KeyboardDismissView>{children}</KeyboardDismissView>
      <ContinueButton style={styles.foot} {...button} />
    </KeyboardAvoidingView>
  </PageContainer>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  foot: { ...sides, paddingBottom: 16 },
});
