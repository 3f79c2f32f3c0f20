import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { RequestResult } from '@/core/requests/RequestResult';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { sidePadding } from '@/ui_kit/CommonStyles';
import { PlainField, type TextChange } from '@/ui_kit/fields/PlainField';
import { isValidEmail, longestEmail } from '@/ui_kit/fields/validators';
import { FormPage } from '@/ui_kit/frames/FormPage';
import { images } from '@/ui_kit/images/images';
import type { PageProps } from '../page';

/**
 * Reports an unknown address even after the page has closed, so the user doesn't wait for an email
 * that will never arrive.
 */
async function sendInstructions(email: string): Promise<RequestResult> {
  const reply = await APIManager.sendResetPasswordEmail(email);
  if (!reply.ok || reply.body.success) return reply;
  AppManager.showAlert('No user account with this email!');
  return { ok: false };
}

export function ForgotPasswordPage({
  navigation,
  route: { params },
}: PageProps<'ForgotPasswordPage'>) {
  const [textFields, setTextFields] = useState({ email: params.email ?? '' });
  const { isSending, send } = useSending();
  const canContinue = AppManager.dataFieldsComplete(textFields);

  const onTextFieldUpdate = (event: TextChange, key: keyof typeof textFields) =>
    setTextFields((fields) => ({ ...fields, [key]: event.nativeEvent.text }));

  const onNext = () => {
    if (!canContinue) return;
    Keyboard.dismiss();
    if (!isValidEmail(textFields.email)) {
      AppManager.showAlert('Please enter a valid email!');
      return;
    }
    const email = textFields.email.toLowerCase();
    send(() => sendInstructions(email), {
      onSent: () => AppManager.openPage(navigablePages.instructionsSent, { email }, navigation),
      failure: 'The instructions could not be sent.',
    });
  };

  return (
    <FormPage
      button={{ buttonText: 'Send instructions', canContinue, loading: isSending, onNext }}
      header={{
        heading: 'Forgot password?',
        imageSource: images['final-images/headphones-icon-black.png'],
        onBack: () => AppManager.goBackPage(1, navigation),
        subTitle:
          "It happens. Please enter your email address and we will send you instructions to reset your password. If you can't find our email in your inbox, try checking your junk folder.",
      }}
    >
      <EmailField {...textFields} onChange={onTextFieldUpdate} onSubmit={onNext} />
    </FormPage>
  );
}

interface EmailFieldProps {
  email: string;
  onChange: (event: TextChange, key: 'email') => void;
  onSubmit: () => void;
}

/** The field for the address that receives the password reset email. */
const EmailField = ({ email, onChange, onSubmit }: EmailFieldProps) => (
  <View style={sidePadding}>
    <PlainField
      keyboardType="email-address"
      label="Email"
      maxLength={longestEmail}
      onChange={(event) => onChange(event, 'email')}
      onSubmitEditing={onSubmit}
      returnKeyType="send"
      value={email}
    />
  </View>
);
