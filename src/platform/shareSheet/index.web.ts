import { clipboard } from '../clipboard';
import type { ShareSheet } from './types';

function isDismissal(failure: unknown): boolean {
  return failure instanceof DOMException && failure.name === 'AbortError';
}

export const shareSheet: ShareSheet = {
  share: async (text, onCopied) => {
    try {
      // `navigator.share` is missing in most desktop browsers and outside secure contexts.
      if ('share' in navigator) return await navigator.share({ text });
    } catch (failure) {
      if (isDismissal(failure)) return;
    }
    await clipboard.setText(text);
    onCopied();
  },
};
