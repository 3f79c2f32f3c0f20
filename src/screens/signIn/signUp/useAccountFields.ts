/*
 * Gathers the sign-up fields in one state object and saves them through a single `NewAccount`,
 * which is kept for the hook's lifetime so that a repeated attempt uses the same instance.
 */
import { useState } from 'react';
import { useSending } from '@/ui_kit/buttons/useSending';
import { NewAccount, type SignUpFields } from './NewAccount';
import type { ChosenType } from './steps/UserTypeStep';

const blank = {
  phoneNumber: '',
  phoneCountryCode: '1',
  email: '',
  password: '',
  firstName: '',
  lastName: '',
  username: '',
};

/** Collects the fields that the sign-up steps submit, and creates the account from them. */
export function useAccountFields() {
  const [createAccountFields, setFields] = useState<typeof blank & { userType?: ChosenType }>(
    blank,
  );
  const [account] = useState(() => new NewAccount());
  const [accountCreated, setAccountCreated] = useState(false);
  const { isSending: creatingAccount, send } = useSending();

  const mergeAccountFields = (fields: Partial<SignUpFields>) =>
    setFields((before) => ({ ...before, ...fields }));

  const createAccount = (userType: ChosenType, onSent: () => void) => {
    mergeAccountFields({ userType });
    // `userType` is added by hand because the merge above shows up only in the next render.
    // `finally` updates `accountCreated` after a rejected save too, since the account may exist
    // even then.
    const save = () =>
      account
        .save({ ...createAccountFields, userType })
        .finally(() => setAccountCreated(account.mayExist));
    send(save, { onSent });
  };

  return {
    createAccountFields,
    creatingAccount,
    accountCreated,
    mergeAccountFields,
    createAccount,
  };
}
