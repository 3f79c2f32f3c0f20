import { useState } from 'react';
import { defaultError } from '@/core/dialogs/alerts';
import { dispatch } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { type ProfileTexts, saveProfileTexts, textsOf } from '@/state/user/ownProfile';
import type { UserProfile } from '@/state/user/records';
import { useSending } from '@/ui_kit/buttons/useSending';
import { accountFields, type ProfileField, publicFields } from './profileFields';

type Name = keyof ProfileTexts;

const fields = [...publicFields, ...accountFields];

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
  const edits = Object.fromEntries(
    Object.entries(typed).filter(([name, text]) => text !== stored[name as Name]),
  );

  const isRequired = ({ name, isOptional }: ProfileField) => !isOptional || texts[name] !== '';

  /**
   * Drops the edits that equal the given values, so that those fields show the stored profile
   * again.
   */
  const dropEditsEqualTo = (same: ProfileTexts) =>
    setTyped((edits) => {
      const left = { ...edits };
      for (const { name } of fields) if (left[name] === same[name]) delete left[name];
      return left;
    });

  return {
    isChanged: fields.some(({ name }) => texts[name] !== stored[name]),
    isValid: fields.every((field) => validity[field.name] !== false || !isRequired(field)),
    isSaving: isSending,
    save: () =>
      send(() => dispatch(saveProfileTexts(edits)), {
        onSent: () => dropEditsEqualTo(texts),
        failure: 'Your profile could not be saved.',
        showError: (reason) => AppManager.showAlert(reason || defaultError),
      }),
    /** The props for the field's `ValidatedField`. */
    propsOf: (field: ProfileField) => ({
      value: texts[field.name],
      storedValue: stored[field.name],
      required: isRequired(field),
      onChange: (text: string) => {
        setTyped((edits) => ({ ...edits, [field.name]: text }));
        dropEditsEqualTo(stored);
      },
      isInputValid: (isValid: boolean) =>
        setValidity((known) => ({ ...known, [field.name]: isValid })),
    }),
  };
}
