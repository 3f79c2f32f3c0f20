import { showAlert } from '@/core/dialogs/alerts';

/**
 * Whether a password field takes a changed text. This replaces the native `maxLength`, which would
 * shorten a pasted password without a word, and the user's own copy would no longer sign in.
 */
export function takesPassword(text: string, before: string, maxLength: number): boolean {
  if (text.length <= maxLength) return true;
  const isTyped = text.length === before.length + 1;
  if (!isTyped) showAlert(`The password can contain at most ${maxLength} characters.`);
  return false;
}

/** While a password is shown, an iPhone's usual keyboard would type ’ for ' in it. */
export const passwordKeyboard = (isHidden: boolean) => (isHidden ? 'default' : 'ascii-capable');
