import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { CorValues } from '@/core/theme';
import { ContinueButton } from '../buttons/ContinueButton';
import { sidePadding } from '../CommonStyles';
import { ImageHeader } from '../headers/ImageHeader';
import { Form } from './Form';
import { KeyboardDismissView } from './KeyboardDismissView';
import { PageContainer } from './PageContainer';

interface Props {
  header: ComponentProps<typeof ImageHeader>;
  button: ComponentProps<typeof ContinueButton>;
  /** The fields. */
  children?: ReactNode;
}

/** Points to keep visible below the focused field: enough for the next field. */
const nextField = 88;

/** A keyboard-aware page with an image header, a few fields and one button. */
export const FormPage = ({ header, button, children }: Props) => (
  <PageContainer>
    <Form
      foot={<ContinueButton style={styles.foot} {...button} />}
      isSending={button.loading}
      room={nextField}
    >
      <ImageHeader {...header} />
      <KeyboardDismissView>{children}</KeyboardDismissView>
    </Form>
  </PageContainer>
);

const styles = StyleSheet.create({
  foot: { ...sidePadding, paddingBottom: CorValues.padding, paddingTop: CorValues.halfPadding },
});
