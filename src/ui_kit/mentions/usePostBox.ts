import { useUnsent } from '../fields/useUnsent';
import { useMentionDraft } from './useMentionDraft';

/**
 * The draft of a text box that stays mounted after "Post". `clearAndSend` empties the box and sends; a
 * text that fails to send is restored. With `keepUsers`, names picked so far still count as
 * mentions.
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
