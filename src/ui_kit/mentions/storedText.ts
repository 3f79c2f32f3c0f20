import {
  getTaggedTextArrayWithTextAndTags,
  type MentionValue,
  mentionsByPosition,
  type TaggedUserData,
} from '@/core/text/mentions';

interface Listed {
  position: number;
  user_id?: number;
  username?: string;
}

type Mentioned = Partial<MentionValue>;

/** A post's or a comment's text as the server keeps it. */
export interface StoredText {
  text?: string | null;
  /** `tagged_user_data` of a websocket record, or `tagged_users` of a "v2/" one. */
  mentions?: Record<string, Mentioned> | readonly Listed[] | null;
}

const isList = (mentions: StoredText['mentions']): mentions is readonly Listed[] =>
  Array.isArray(mentions);

/**
 * Plain texts and mentions in turn, as their author wrote them. A mention is a word of its own, also
 * where the blank beside it was trimmed away on its travels.
 */
export function piecesOf({ text, mentions }: StoredText): (string | Mentioned)[] {
  const byPosition = isList(mentions) ? mentionsByPosition(mentions) : mentions;
  const pieces = getTaggedTextArrayWithTextAndTags(text ?? '', byPosition);
  return pieces.map((piece, index) => {
    if (typeof piece !== 'string') return piece;
    const followsOne = index > 0;
    const precedesOne = index < pieces.length - 1;
    if (piece === '') return followsOne && precedesOne ? ' ' : '';
    const before = followsOne && !/^[ \n]/.test(piece) ? ' ' : '';
    const after = precedesOne && !/[ \n]$/.test(piece) ? ' ' : '';
    return before + piece + after;
  });
}

/** A stored text as it is edited: with its mentions written out. */
export function restoreMentionText(stored: StoredText): {
  commentText: string;
  taggedUserData: TaggedUserData;
} {
  const pieces = piecesOf(stored);
  const mentioned = pieces.filter((piece) => typeof piece !== 'string');
  return {
    commentText: pieces.map((piece) => (typeof piece === 'string' ? piece : at(piece))).join(''),
    taggedUserData: Object.fromEntries(
      mentioned.map(({ username = '', userID }) => [username, userID]),
    ),
  };
}

export const at = ({ username }: Mentioned): string => `@${username ?? ''}`;
