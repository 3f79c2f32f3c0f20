import { useState } from 'react';
import { textInputIDs } from '@/core/constants/lists';
import { device } from '@/platform/device';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { type FieldReport, FormTextField } from '@/ui_kit/fields/FormTextField';
import { useUsernameCheck } from '@/ui_kit/fields/useUsernameCheck';
import { fieldRoom, StepFrame } from '../StepFrame';

export interface Names {
  firstName: string;
  lastName: string;
  username: string;
}

interface Props {
  onNextPressed: (names: Names) => void;
  /** A username among them has passed its check. */
  prevDetails: Names;
}

const amendUsernameText = (text: string) => text.toLowerCase().replaceAll(' ', '');

/** The user's names, and a username that the server finds free. */
export function IntroduceYourselfStep({ onNextPressed, prevDetails }: Props) {
  const [{ firstName, lastName, username }, setNames] = useState(prevDetails);
  /** "Next" was pressed in spite of a name that is taken. */
  const [hasInsisted, setInsisted] = useState(false);
  const check = useUsernameCheck(username, { known: prevDetails.username });
  const { send, forget } = useSending();

  const onTextFieldUpdate = ({ text }: FieldReport, id: string) => {
    const isUsername = id === textInputIDs.username;
    if (isUsername && text.includes('@')) return;
    setNames((names) => ({ ...names, [id]: isUsername ? amendUsernameText(text) : text }));
    if (isUsername) setInsisted(false);
    // The answer that is awaited would hand over what was entered before.
    forget();
  };

  const confirm = async () => {
    const status = await check.confirm();
    return status === 'free' || status === 'taken'
      ? { ok: true as const, status }
      : { ok: false as const };
  };

  const onNext = () =>
    send(confirm, {
      onSent: ({ status }) =>
        status === 'free' ? onNextPressed({ firstName, lastName, username }) : setInsisted(true),
    });

  const field = { maxLength: 20, onChange: onTextFieldUpdate, style: fieldRoom };
  const isRefused = hasInsisted && check.status === 'taken';

  return (
    <StepFrame
      button={{
        canContinue: AppManager.dataFieldsComplete({ firstName, username }),
        loading: check.field.loading,
        onNext,
        testID: 'user-info-next-button',
      }}
      title="Introduce yourself"
    >
      <FormTextField
        {...field}
        autoCapitalize="words"
        id={textInputIDs.firstName}
        textInputTestID="sign-up-first-name"
        title="first name"
        value={firstName}
      />
      <FormTextField
        {...field}
        autoCapitalize="words"
        id={textInputIDs.lastName}
        textInputTestID="sign-up-last-name"
        title="last name (optional)"
        value={lastName}
      />
      <FormTextField
        {...field}
        {...check.field}
        errorMessage={isRefused ? 'Username already exists!' : check.field.errorMessage}
        id={textInputIDs.username}
        inputType="username"
        // The one keyboard of Android that suggests no words.
        keyboardType={device.system === 'android' ? 'visible-password' : 'default'}
        textInputTestID="sign-up-username"
        title="username"
        value={username}
      />
    </StepFrame>
  );
}
