import { useUnsent } from '../fields/useUnsent';
import type { MentionCandidate } from './candidates';
import { useMentionDraft } from './useMentionDraft';

/**
 * The draft of a text box that stays mounted after "Post". `clearAndSend` empties the box and sends; a
 * text that fails to send is restored. With `keepUsers`, names picked so far still count as
 * mentions; `keepsDraft` is that of `useUnsent`.
 */
export function usePostBox(boxID: string, { keepUsers = false, keepsDraft = false } = {}) {
  const draft = useMentionDraft();
  const unsent = useUnsent(boxID, {
    content: draft.isBlank ? undefined : draft.written,
    empty: () => draft.clear({ keepUsers }),
    restore: draft.restore,
    keepsDraft,
  });
  /** Starts a reply, which replaces the text unless that has failed to send. */
  const replyTo = (author: MentionCandidate, threadID: number) =>
    draft.replyTo(author, threadID, unsent.holdsRestored());
  return { ...draft, ...unsent, replyTo };
}
