import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { CorValues } from '@/core/theme';
import { ContinueButton } from '../buttons/ContinueButton';
import { sides } from '../CommonStyles';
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

/** Points below the field in use: enough for the one after it. */
const nextField = 88;

/** A picture with what it is about, a few fields, and one button; it makes way for the keyboard. */
export const FormPage = ({ header, button, children }: Props) => (
  <PageContainer>
    <Form foot={<ContinueButton style={styles.foot} {...button} />} room={nextField}>
      <ImageHeader {...header} />
      <KeyboardDismissView>{children}</KeyboardDismissView>
    </Form>
  </PageContainer>
);

const styles = StyleSheet.create({
  foot: { ...sides, paddingBottom: CorValues.padding, paddingTop: CorValues.halfPadding },
});
