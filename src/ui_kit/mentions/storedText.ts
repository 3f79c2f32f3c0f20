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

/** A post's or a comment's text as the server stores it. */
export interface StoredText {
  text?: string | null;
  /** `tagged_user_data` of a websocket record, or `tagged_users` of a "v2/" one. */
  mentions?: Record<string, Mentioned> | readonly Listed[] | null;
}

const isList = (mentions: StoredText['mentions']): mentions is readonly Listed[] =>
  Array.isArray(mentions);

/**
 * Splits a stored text into alternating strings and mentions. Restores the spaces around a mention,
 * which may have been trimmed on the way to or from the server.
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

/** Converts a stored text for editing, with its mentions written out as "@name". */
export function restoreMentionText(stored: StoredText): {
  commentText: string;
  taggedUserData: TaggedUserData;
} {
  const pieces = piecesOf(stored);
  const mentioned = pieces.filter((piece) => typeof piece !== 'string');
  return {
    commentText: pieces
      .map((piece) => (typeof piece === 'string' ? piece : mentionLabel(piece)))
      .join(''),
    taggedUserData: Object.fromEntries(
      mentioned.map(({ username = '', userID }) => [username, userID]),
    ),
  };
}

export const mentionLabel = ({ username }: Mentioned): string => `@${username ?? ''}`;
