import { useState } from 'react';
import { navigablePages } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';
import { LoginFields } from '@/ui_kit/fields/LoginFields';
import { SuccessMessageContent } from '@/ui_kit/frames/SuccessMessageContent';
import type { PageProps } from '../../page';
import { PasswordFrame } from './PasswordFrame';
import { usePasswordCommand } from './usePasswordCommand';

const success = {
  pageTitle: 'Change password',
  pageContent: (
    <SuccessMessageContent
      continuePressed={() => AppManager.goBackPage(3)}
      description="Well done..."
      title="Password changed successfully"
    />
  ),
};

export function NewPasswordPage({ navigation, route }: PageProps<'NewPasswordPage'>) {
  const { oldPassword } = route.params;
  const [{ password, passwordValid }, setField] = useState({ password: '', passwordValid: false });
  const { isSending, sendPasswords } = usePasswordCommand('Failed to change password');
  const canContinue = oldPassword !== '' && passwordValid;

  const onNext = () => {
    if (!canContinue) return;
    sendPasswords([oldPassword, password], () =>
      AppManager.openPage(navigablePages.defaultPage, success, navigation),
    );
  };

  return (
    <PasswordFrame
      button={{ buttonText: 'Change password', canContinue, loading: isSending, onNext }}
      heading="Create a new password"
      navigation={navigation}
    >
      <LoginFields
        newPasswordMechanism
        onChange={(_event, _key, text = '', isValid = false) =>
          setField({ password: text, passwordValid: isValid })
        }
        onSubmit={onNext}
      />
    </PasswordFrame>
  );
}
