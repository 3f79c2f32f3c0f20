/*
 * Edits three names in one state object and lets the user continue only after the username check
 * has answered. Typing passes through `onTextFieldUpdate`, which cleans the username and cancels a
 * pending "Next". Pressing "Next" runs `confirm`, and its answer either hands the names to
 * `onNextPressed` or marks the username as refused.
 */
import { useState } from 'react';
import { textInputIDs } from '@/core/constants/lists';
import { device } from '@/platform/device';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { type FieldReport, FormTextField } from '@/ui_kit/fields/FormTextField';
import { useUsernameCheck } from '@/ui_kit/fields/useUsernameCheck';
import { fieldWithErrorSpace, StepFrame } from '../StepFrame';

export interface Names {
  firstName: string;
  lastName: string;
  username: string;
}

interface Props {
  onNextPressed: (names: Names) => void;
  /**
   * Values from an earlier visit to this step. Their username has already passed the availability
   * check.
   */
  prevDetails: Names;
}

/**
 * Turns "Ann Lee" into "annlee". Just the space character is removed, so other white space stays.
 */
const amendUsernameText = (text: string) => text.toLowerCase().replaceAll(' ', '');

/** Asks for the user's name and a username, whose availability is checked with the server. */
export function IntroduceYourselfStep({ onNextPressed, prevDetails }: Props) {
  const [{ firstName, lastName, username }, setNames] = useState(prevDetails);
  /** "Next" was pressed although the username is taken. */
  const [hasSubmittedTakenName, setSubmittedTakenName] = useState(false);
  const check = useUsernameCheck(username, { known: prevDetails.username });
  const { send, reset } = useSending();

  // The field's id doubles as the key in `Names`, so the ids in `textInputIDs` must equal those
  // keys. Username text with an "@" is dropped whole: the state keeps its old value, and a pending
  // "Next" isn't reset.
  const onTextFieldUpdate = ({ text }: FieldReport, id: string) => {
    const isUsername = id === textInputIDs.username;
    if (isUsername && text.includes('@')) return;
    setNames((names) => ({ ...names, [id]: isUsername ? amendUsernameText(text) : text }));
    if (isUsername) setSubmittedTakenName(false);
    // Ignores a pending "Next", which would submit the previous input.
    reset();
  };

  // Both "free" and "taken" are answers, so both count as sent and reach `onSent`. Any other
  // status is reported as a failure, and neither branch of `onSent` runs.
  const confirm = async () => {
    const status = await check.confirm();
    return status === 'free' || status === 'taken'
      ? { ok: true as const, status }
      : { ok: false as const };
  };

  const onNext = () =>
    send(confirm, {
      onSent: ({ status }) =>
        status === 'free'
          ? onNextPressed({ firstName, lastName, username })
          : setSubmittedTakenName(true),
    });

  const field = { maxLength: 20, onChange: onTextFieldUpdate, style: fieldWithErrorSpace };
  // The message needs a press of "Next" and a status that is still "taken". Editing the username
  // clears the flag, so the refusal disappears while the user types.
  const isRefused = hasSubmittedTakenName && check.status === 'taken';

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
        // "visible-password" is the only Android keyboard without word suggestions.
        keyboardType={device.system === 'android' ? 'visible-password' : 'default'}
        textInputTestID="sign-up-username"
        title="username"
        value={username}
      />
    </StepFrame>
  );
}
