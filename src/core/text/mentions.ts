import * as shape from '../records/shapes';

/**
 * The wire format of text with @-mentions: each "@name" is removed, leaving the space or line break
 * before it, and is listed by its position in the reduced text. Positions and lengths count UTF-16
 * code units.
 */

/** The users that the writer picked from the suggestions: username (without "@") to user id. */
export type TaggedUserData = Record<string, number | null | undefined>;

export interface MentionValue {
  userID: number;
  username: string;
}

/** A mention in the list format. `position` is where "@name" belongs in the text. */
export const taggedUser = shape.record({
  position: shape.number,
  user_id: shape.number,
  username: shape.text,
});
export type TaggedUser = shape.Read<typeof taggedUser>;

export interface Encoded<TaggedUsers> {
  commentText: string;
  taggedUsers: TaggedUsers;
}

/** Splits before every space and line break, so that joining the words restores the text. */
export function makeWordArrayWithText(text: string): string[] {
  return text.split(/(?=[ \n])/).flatMap((word, index) =>
    // A text that begins with a separator begins with an empty word.
    index === 0 && /^[ \n]/.test(word) ? ['', word] : [word],
  );
}

/**
 * The user that a word mentions. The word must be exactly an optional separator, "@" and a known
 * name.
 */
export function mentionIn(word: string, taggedUserData: TaggedUserData): MentionValue | null {
  const username = /^[ \n]?@(.+)$/s.exec(word)?.[1];
  if (!username || !Object.hasOwn(taggedUserData, username)) return null;
  const userID = taggedUserData[username];
  return userID == null ? null : { userID, username };
}

function encode(text: string, taggedUserData: TaggedUserData): Encoded<TaggedUser[]> {
  const taggedUsers: TaggedUser[] = [];
  let commentText = '';
  let position = 0;

  const words = makeWordArrayWithText(text);
  words.forEach((word, index) => {
    const mention = mentionIn(word, taggedUserData);
    if (!mention) {
      commentText += word;
      position += word.length;
      return;
    }
    taggedUsers.push({ position, user_id: mention.userID, username: mention.username });
    // Position 0 means that the text began with a mention. A lone separator before the first
    // mention would also give 0, so it isn't sent.
    const isLoneLeadingSeparator = index === 1 && words[0] === '';
    commentText += isLoneLeadingSeparator ? '' : word.slice(0, word.indexOf('@'));
    position += 1;
  });

  return { commentText, taggedUsers };
}

/** Mentions as a record from position to user id: comments, and posts over the websocket. */
export function getTaggedUserData(
  text: string,
  taggedUserData: TaggedUserData,
): Encoded<Record<string, number>> {
  const { commentText, taggedUsers } = encode(text, taggedUserData);
  return {
    commentText,
    taggedUsers: Object.fromEntries(
      taggedUsers.map(({ position, user_id }) => [position, user_id]),
    ),
  };
}

/** Mentions as a list: posts to a group, and reviews written on an episode page. */
export function getTaggedUserDataArrayFormat(
  text: string,
  taggedUserData: TaggedUserData,
): Encoded<Omit<TaggedUser, 'username'>[]> {
  const { commentText, taggedUsers } = encode(text, taggedUserData);
  return {
    commentText,
    taggedUsers: taggedUsers.map(({ position, user_id }) => ({ position, user_id })),
  };
}

/** Mentions as a list with names: posts to the user's own feed, and edits of posts and reviews. */
export const getTaggedUserDataForV2 = encode;

/** Decodes a text into alternating strings and mentions, beginning and ending with a string. */
export function getTaggedTextArrayWithTextAndTags<Value = MentionValue>(
  text: string,
  tags: Record<string, Value> | null | undefined,
): (string | Value)[] {
  const mentions = Object.entries(tags ?? {})
    .map(([position, mention]) => ({ position: Number(position), mention }))
    .sort((a, b) => a.position - b.position);

  // If the text begins with a mention, every later position is already one past its separator.
  const shift = mentions[0]?.position === 0 ? 0 : 1;
  let cursor = 0;
  const pieces = mentions.flatMap(({ position, mention }) => {
    const plain = text.slice(cursor, position + shift);
    cursor = position + shift;
    return [plain, mention];
  });
  return [...pieces, text.slice(cursor)];
}

/**
 * Converts the mention list of a "v2/" record to the map by position that websocket records use.
 */
export const mentionsByPosition = <
  Listed extends { position: number; user_id?: number; username?: string },
>(
  mentions: readonly Listed[],
): Record<string, { userID: Listed['user_id']; username: Listed['username'] }> =>
  Object.fromEntries(
    mentions.map(({ position, user_id, username }) => [position, { userID: user_id, username }]),
  );
