import { useState } from 'react';
import { navigablePages } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';
import { LoginFields } from '@/ui_kit/fields/LoginFields';
import type { PageProps } from '../../page';
import { PasswordFrame } from './PasswordFrame';
import { usePasswordCommand } from './usePasswordCommand';

export function ChangePasswordPage({ navigation }: PageProps<'ChangePasswordPage'>) {
  const [password, setPassword] = useState('');
  const { isSending, sendPasswords } = usePasswordCommand('The password you entered is incorrect!');
  const canContinue = password !== '';

  const onNext = () => {
    if (!canContinue) return;
    sendPasswords([password], () =>
      AppManager.openPage(navigablePages.newPassword, { oldPassword: password }, navigation),
    );
  };

  return (
    <PasswordFrame
      button={{ buttonText: 'Check current password', canContinue, loading: isSending, onNext }}
      heading="Enter your current password"
      navigation={navigation}
    >
      <LoginFields
        onChange={(event) => setPassword(event?.nativeEvent.text ?? '')}
        onSubmit={onNext}
        password={password}
      />
    </PasswordFrame>
  );
}
