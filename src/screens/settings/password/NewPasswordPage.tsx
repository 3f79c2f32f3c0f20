/*
 * Takes a new password and sends it with the old one from the route's parameters. The field
 * reports its text together with its validity, and that validity decides whether the request may
 * go out. After success a closing page opens, whose button leaves the whole password flow.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { LoginFields } from '@/ui_kit/fields/LoginFields';
import { SuccessMessageContent } from '@/ui_kit/frames/SuccessMessageContent';
import type { PageProps } from '../../page';
import { PasswordFrame } from './PasswordFrame';
import { alertFailure, sendPasswords } from './sendPasswords';

/**
 * Shared by the closing page and the alert, so both announce success in the same words.
 */
const changed = 'Password changed successfully';

/**
 * Independent of props, so it is built once. Going back 3 pages passes the closing page, this one
 * and the step for the current password, so adding a step to the flow means changing the count.
 */
const success = {
  pageTitle: 'Change password',
  pageContent: (
    <SuccessMessageContent
      continuePressed={() => AppManager.goBackPage(3)}
      description="Well done..."
      title={changed}
    />
  ),
};

export function NewPasswordPage({ navigation, route }: PageProps<'NewPasswordPage'>) {
  const { oldPassword } = route.params;
  // Text and validity share one state object, so they can't come from different inputs. It starts
  // out invalid, which blocks sending before the first input.
  const [{ password, passwordValid }, setField] = useState({ password: '', passwordValid: false });
  const { isSending, send } = useSending();
  const canContinue = oldPassword !== '' && passwordValid;

  const onNext = () => {
    // Submitting from the keyboard bypasses the button, so the condition is checked here again.
    if (!canContinue) return;
    Keyboard.dismiss();
    send(() => sendPasswords(oldPassword, password), {
      onSent: () => AppManager.openPage(navigablePages.defaultPage, success, navigation),
      onSentAfterLeaving: () => AppManager.showAlert(changed),
      failure: 'Your password could not be changed.',
      showError: alertFailure('Failed to change password'),
    });
  };

  return (
    <PasswordFrame
      button={{ buttonText: 'Change password', canContinue, loading: isSending, onNext }}
      heading="Create a new password"
      navigation={navigation}
    >
      <LoginFields
        newPasswordMechanism
        onChange={(_event, _key, password, passwordValid) => setField({ password, passwordValid })}
        onSubmit={onNext}
      />
    </PasswordFrame>
  );
}
