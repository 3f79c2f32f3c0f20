/*
 * Describes the editable profile fields as data, in two lists. `useProfileDraft` joins them and
 * uses `name` to look up a field's text, stored value and validity.
 */
import type { ProfileTexts } from '@/state/user/ownProfile';
import type { ValidationType } from '@/ui_kit/fields/validationTypes';

export interface ProfileField {
  /**
   * Must be a key of `ProfileTexts`, so a misspelt name fails to compile.
   */
  name: keyof ProfileTexts;
  title: string;
  validationType: ValidationType;
  errorMessage?: string;
  /**
   * Applies just while the text is empty: an empty website may be saved, but once something is
   * typed, a failed validation makes the draft invalid.
   */
  isOptional?: true;
  multiline?: true;
}

/** The fields that other users can see. */
export const publicFields: ProfileField[] = [
  { name: 'first_name', title: 'First name', validationType: 'name', errorMessage: '* Required' },
  {
    name: 'last_name',
    title: 'Last name',
    validationType: 'name',
    errorMessage: '* Required',
    isOptional: true,
  },
  { name: 'username', title: 'Username', validationType: 'username', errorMessage: '* Required.' },
  {
    name: 'user_website',
    title: 'Website',
    validationType: 'website',
    errorMessage: '* Please provide a valid url.',
    isOptional: true,
  },
  { name: 'user_bio', title: 'Bio', validationType: 'generic', isOptional: true, multiline: true },
];

/**
 * Neither field is optional, so one reported as invalid blocks the draft even when it is empty.
 */
export const accountFields: ProfileField[] = [
  {
    name: 'email',
    title: 'Email',
    validationType: 'email',
    errorMessage: '* Please provide a valid email.',
  },
  {
    name: 'phone_number',
    title: 'Phone number',
    validationType: 'phoneNumber',
    errorMessage: '* Please provide a valid phone number.',
  },
];
