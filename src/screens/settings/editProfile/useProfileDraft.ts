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
 * The editor's texts. It holds only what was typed and isn't saved, so the other fields follow the
 * profile whenever that changes, and nothing typed is lost by it.
 */
export function useProfileDraft(profile: Partial<UserProfile>) {
  const [typed, setTyped] = useState<Partial<ProfileTexts>>({});
  const [verdicts, setVerdicts] = useState<Partial<Record<Name, boolean>>>({});
  const { isSending, send } = useSending();
  const stored = textsOf(profile);
  const texts = { ...stored, ...typed };

  const isRequired = ({ name, isOptional }: ProfileField) => !isOptional || texts[name] !== '';

  /** Lets the fields that hold these texts follow the profile again. */
  const settle = (same: ProfileTexts) =>
    setTyped((held) => {
      const left = { ...held };
      for (const { name } of fields) if (left[name] === same[name]) delete left[name];
      return left;
    });

  return {
    isChanged: fields.some(({ name }) => texts[name] !== stored[name]),
    isValid: fields.every((field) => verdicts[field.name] !== false || !isRequired(field)),
    isSaving: isSending,
    save: () =>
      send(() => dispatch(saveProfileTexts(texts)), {
        onSent: () => settle(texts),
        failure: 'Your profile could not be saved.',
        say: (reason) => AppManager.showAlert(reason || defaultError),
      }),
    /** For its `ValidatedField`. */
    propsOf: (field: ProfileField) => ({
      value: texts[field.name],
      storedValue: stored[field.name],
      required: isRequired(field),
      onChange: (text: string) => {
        setTyped((held) => ({ ...held, [field.name]: text }));
        settle(stored);
      },
      isInputValid: (isValid: boolean) =>
        setVerdicts((known) => ({ ...known, [field.name]: isValid })),
    }),
  };
}
