/*
 * Asks for the current password and has the server check it before the next step opens.
 * `sendPasswords` gets one argument here, so nothing is changed yet. The confirmed password is
 * handed on as `oldPassword`, because the next page must send it again together with the new one.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { LoginFields } from '@/ui_kit/fields/LoginFields';
import type { PageProps } from '../../page';
import { PasswordFrame } from './PasswordFrame';
import { alertFailure, sendPasswords } from './sendPasswords';

export function ChangePasswordPage({ navigation }: PageProps<'ChangePasswordPage'>) {
  const [password, setPassword] = useState('');
  const { isSending, send } = useSending();
  const canContinue = password !== '';

  const onNext = () => {
    // The field's `onSubmit` calls this too, so the state of the button alone wouldn't stop an
    // empty password.
    if (!canContinue) return;
    Keyboard.dismiss();
    // Both callbacks use the `password` of this render, so the next page gets the text that was
    // checked, even if the field is edited meanwhile.
    send(() => sendPasswords(password), {
      onSent: () =>
        AppManager.openPage(navigablePages.newPassword, { oldPassword: password }, navigation),
      failure: 'Your password could not be confirmed.',
      showError: alertFailure('The password you entered is incorrect!'),
    });
  };

  return (
    <PasswordFrame
      button={{ buttonText: 'Check current password', canContinue, loading: isSending, onNext }}
      heading="Enter your current password"
      navigation={navigation}
    >
      <LoginFields
        onChange={(event) => setPassword(event.nativeEvent.text)}
        onSubmit={onNext}
        password={password}
      />
    </PasswordFrame>
  );
}
