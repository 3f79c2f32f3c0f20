import { useState } from 'react';
import { defaultError } from '@/core/dialogs/alerts';
import * as AppManager from '@/services/AppManager';
import { type ProfileTexts, saveProfileTexts, textsOf } from '@/state/user/ownProfile';
import type { UserProfile } from '@/state/user/records';
import { useSending } from '@/ui_kit/buttons/useSending';
import { accountFields, type ProfileField, publicFields } from './profileFields';

type Name = keyof ProfileTexts;

const fields = [...publicFields, ...accountFields];

/** The texts that differ from those in `others`. */
const differing = (texts: Partial<ProfileTexts>, others: ProfileTexts): Partial<ProfileTexts> =>
  Object.fromEntries(Object.entries(texts).filter(([name, text]) => text !== others[name as Name]));

/**
 * The form state of the profile editor. Only unsaved edits are stored, so when the profile changes,
 * untouched fields update and edited fields keep their input.
 */
export function useProfileDraft(profile: Partial<UserProfile>) {
  const [typed, setTyped] = useState<Partial<ProfileTexts>>({});
  const [validity, setValidity] = useState<Partial<Record<Name, boolean>>>({});
  const { isSending, send } = useSending();
  const stored = textsOf(profile);
  const texts = { ...stored, ...typed };
  const edits = differing(typed, stored);

  const isRequired = ({ name, isOptional }: ProfileField) => !isOptional || texts[name] !== '';

  return {
    isChanged: Object.keys(edits).length > 0,
    isValid: fields.every((field) => validity[field.name] !== false || !isRequired(field)),
    isSaving: isSending,
    save: () =>
      send(() => saveProfileTexts(edits), {
        // Except for what the user has typed since.
        onSent: () => setTyped((latest) => differing(latest, texts)),
        failure: 'Your profile could not be saved.',
        showError: (reason) => AppManager.showAlert(reason || defaultError),
      }),
    /** The props for the field's `ValidatedField`. */
    propsOf: (field: ProfileField) => ({
      value: texts[field.name],
      storedValue: stored[field.name],
      required: isRequired(field),
      onChange: (text: string) =>
        setTyped((latest) => differing({ ...latest, [field.name]: text }, stored)),
      isInputValid: (isValid: boolean) =>
        setValidity((known) => ({ ...known, [field.name]: isValid })),
    }),
  };
}
