import { useUnsent } from '../fields/useUnsent';
import { useMentionDraft } from './useMentionDraft';

/**
 * The draft of a box that stays on its page after "Post". `handOver` empties it for the next text, and
 * a text that fails comes back. With `keepUsers` the names chosen so far stay mentions.
 */
export function usePostBox(boxID: string, { keepUsers = false } = {}) {
  const draft = useMentionDraft();
  const unsent = useUnsent(boxID, {
    content: draft.isBlank ? undefined : draft.written,
    empty: () => draft.clear({ keepUsers }),
    restore: draft.restore,
  });
  return { ...draft, ...unsent };
}
