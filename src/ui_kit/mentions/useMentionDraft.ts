import { useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import type { RequestResult } from '@/core/requests/RequestResult';
import {
  type Encoded,
  getTaggedUserData,
  getTaggedUserDataArrayFormat,
  getTaggedUserDataForV2,
  type TaggedUserData,
} from '@/core/text/mentions';
import { device } from '@/platform/device';
import { useUnsent } from '../fields/useUnsent';
import { useSearch } from '../loading/useSearch';
import { findCandidates, type MentionCandidate } from './candidates';
import { restoreMentionText, type StoredText } from './storedText';
import { lastCorrection, useCorrections } from './useCorrections';

interface DraftState {
  commentText: string;
  taggedUserData: TaggedUserData;
  /** The first comment of the thread that the text replies to. */
  parentCommentID: number | null;
  /** The name that is being typed at the end of the text. Only typing opens a search. */
  tagSearchTerm: string | null;
}

const emptyDraft: DraftState = {
  commentText: '',
  taggedUserData: {},
  parentCommentID: null,
  tagSearchTerm: null,
};

/**
 * The state of a text with mentions while it is being written; pass `start` to edit an existing
 * text. Spread `input` on a `MentionTextInput` and `suggestions` on a `MentionSuggestionList`. The
 * calling component re-renders on every keystroke.
 */
export function useMentionDraft(start: StoredText = {}) {
  const [written, setWritten] = useState(() => ({ ...emptyDraft, ...restoreMentionText(start) }));
  const { commentText, taggedUserData, tagSearchTerm } = written;
  /** The same as `written`, for a press whose text is corrected after it. */
  const latest = useRef(written);
  const corrections = useCorrections();
  const search = useSearch(tagSearchTerm ?? '', findCandidates);
  const textInputRef = useRef<TextInputInstance>(null);

  const write = (change: (now: DraftState) => DraftState) => {
    latest.current = change(latest.current);
    setWritten(latest.current);
  };
  const replace: typeof write = (change) => {
    const before = latest.current.commentText;
    write(change);
    corrections.noteReplacement();
    // Some Android keyboards, such as Samsung's, go on with the word that was being typed, until the
    // field becomes empty. It gets its new text in the same frame, if that differs from the old one.
    if (device.system === 'android' && latest.current.commentText !== before) {
      textInputRef.current?.clear();
    }
  };

  const onChangeText = (text: string) => {
    if (corrections.drop(text, latest.current.commentText)) return;
    write((now) => ({ ...now, commentText: text, tagSearchTerm: nameAtEnd(text) }));
  };

  const selectedTaggingUser = (user: MentionCandidate) => {
    replace((now) =>
      now.tagSearchTerm === null
        ? now
        : withMention(now, now.commentText.slice(0, -`@${now.tagSearchTerm}`.length), user),
    );
    textInputRef.current?.focus();
  };

  /** Starts a reply: a mention of the author replaces the text, or follows it with `keepsText`. */
  const replyTo = (author: MentionCandidate, threadID: number, keepsText = false) => {
    replace((now) => ({
      ...withMention(now, keepsText ? now.commentText.replace(/\s*$/, ' ') : '', author),
      parentCommentID: threadID,
    }));
    textInputRef.current?.focus();
  };

  /** With `keepUsers`, the names picked so far still count as mentions when typed again. */
  const clear = ({ keepUsers = false } = {}) =>
    replace((now) =>
      keepUsers ? { ...emptyDraft, taggedUserData: now.taggedUserData } : emptyDraft,
    );

  /** Restores a draft that failed to send, in front of anything typed since. */
  const restore = (taken: DraftState) =>
    write((now) =>
      now.commentText.trim() === '' ? { ...taken, tagSearchTerm: null } : joined(taken, now),
    );

  const isSuggesting = tagSearchTerm !== null;
  const results = search.state === 'loading' ? [] : (search.found ?? []);
  return {
    input: {
      commentText: corrections.dropped ?? commentText,
      taggedUserData,
      onChangeText,
      textInputRef,
    },
    suggestions: {
      searchedUsersList: isSuggesting ? results : null,
      searchingTaggedUsers: isSuggesting && search.state === 'loading',
      tagSearchTerm,
      onRetry: search.state === 'failed' ? search.tryAgain : undefined,
      selectedTaggingUser,
    },
    /** The draft's state, to pass to `restore` later. */
    written,
    /** The draft's state to send, once an iPhone has corrected its last word. */
    corrected: async () => {
      await lastCorrection();
      return latest.current;
    },
    isBlank: isBlank(written),
    isSuggesting,
    replyTo,
    clear,
    restore,
  };
}

export type MentionDraft = ReturnType<typeof useMentionDraft>;

/**
 * The draft of a text box that stays mounted after "Post". `clearAndSend` empties the box and sends; a
 * text that fails to send is restored. With `keepUsers`, names picked so far still count as
 * mentions; `keepsDraft` is that of `useUnsent`.
 */
export function usePostBox(boxID: string, { keepUsers = false, keepsDraft = false } = {}) {
  const draft = useMentionDraft();
  const { clearAndSend, holdsRestored } = useUnsent(boxID, {
    content: draft.isBlank ? undefined : draft.written,
    finish: async () => {
      const written = await draft.corrected();
      return isBlank(written) ? undefined : written;
    },
    empty: () => draft.clear({ keepUsers }),
    restore: draft.restore,
    keepsDraft,
  });
  /** Starts a reply, which replaces the text unless that has failed to send. */
  const replyTo = (author: MentionCandidate, threadID: number) =>
    draft.replyTo(author, threadID, holdsRestored());
  return {
    ...draft,
    replyTo,
    clearAndSend: (request: (text: WireText) => Promise<RequestResult>) =>
      clearAndSend((written = emptyDraft) => request(wireText(written))),
  };
}

/** A draft as the server takes it. */
export const wireText = ({ commentText, taggedUserData, parentCommentID }: DraftState) => ({
  parentCommentID,
  /** The format for comments and posts over the websocket. */
  asMap: () => withText(getTaggedUserData(commentText, taggedUserData)),
  /** The format for posts to a group, and for reviews on an episode's page. */
  asList: () => getTaggedUserDataArrayFormat(commentText, taggedUserData),
  /** The format for edits, and with `isNewPost` for posts to the user's own feed. */
  asListWithNames: ({ isNewPost = false } = {}) => {
    const encoded = getTaggedUserDataForV2(commentText, taggedUserData);
    return isNewPost ? withText(encoded) : encoded;
  },
});

export type WireText = ReturnType<typeof wireText>;

const isBlank = ({ commentText }: DraftState) => commentText.trim() === '';

const nameAtEnd = (text: string) => /(?:^|[ \n])@([^ \n]+)$/.exec(text)?.[1] ?? null;

const withMention = (
  written: DraftState,
  before: string,
  { username, user_id }: MentionCandidate,
): DraftState => ({
  ...written,
  commentText: `${before}@${username} `,
  taggedUserData: { ...written.taggedUserData, [username]: user_id },
  tagSearchTerm: null,
});

const joined = (earlier: DraftState, later: DraftState): DraftState => ({
  ...later,
  commentText: `${earlier.commentText.trimEnd()} ${later.commentText}`,
  taggedUserData: { ...earlier.taggedUserData, ...later.taggedUserData },
  parentCommentID: earlier.parentCommentID ?? later.parentCommentID,
});

/** A lone mention encodes to empty text, which the server rejects, so this sends a space. */
function withText<Users extends object>(encoded: Encoded<Users>): Encoded<Users> {
  const isMentionAlone = encoded.commentText === '' && Object.keys(encoded.taggedUsers).length > 0;
  return isMentionAlone ? { ...encoded, commentText: ' ' } : encoded;
}
