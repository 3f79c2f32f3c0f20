import * as shape from '../records/shapes';

/**
 * How a text with @-mentions travels: each mention is cut down to the blank or line break in front
 * of it, and listed by its position in the reduced text. Positions, like all lengths here, count
 * UTF-16 code units.
 */

/** User name, without "@", to user id: whom the writer picked from the suggestions. */
export type TaggedUserData = Record<string, number | null | undefined>;

export interface MentionValue {
  userID: number;
  username: string;
}

/** A mention as lists have it; `position` is where "@" and the name stand in the text. */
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

/** Splits before every blank and line break; the words joined give the text back. */
export function makeWordArrayWithText(text: string): string[] {
  return text.split(/(?=[ \n])/).flatMap((word, index) =>
    // A text that begins with a separator begins with an empty word.
    index === 0 && /^[ \n]/.test(word) ? ['', word] : [word],
  );
}

/** Whom a word mentions: it is its separator, "@" and a known name, and nothing else. */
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
    // Position 0 tells the reader that the text began with a mention. A lone separator in front of
    // the first mention would give 0 too, so it isn't sent.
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

/** Mentions as a list with names: posts to the own feed, and edits of posts and reviews. */
export const getTaggedUserDataForV2 = encode;

/** Plain texts and mentions in turn, beginning and ending with a plain text. */
export function getTaggedTextArrayWithTextAndTags<Value = MentionValue>(
  text: string,
  tags: Record<string, Value> | null | undefined,
): (string | Value)[] {
  const mentions = Object.entries(tags ?? {})
    .map(([position, mention]) => ({ position: Number(position), mention }))
    .sort((a, b) => a.position - b.position);

  // Behind a first mention every position is one past its separator already.
  const shift = mentions[0]?.position === 0 ? 0 : 1;
  let cursor = 0;
  const pieces = mentions.flatMap(({ position, mention }) => {
    const plain = text.slice(cursor, position + shift);
    cursor = position + shift;
    return [plain, mention];
  });
  return [...pieces, text.slice(cursor)];
}

/** The list of a "v2/" record as the map that the websocket's records have. */
export const mentionsByPosition = <
  Listed extends { position: number; user_id?: number; username?: string },
>(
  mentions: readonly Listed[],
): Record<string, { userID: Listed['user_id']; username: Listed['username'] }> =>
  Object.fromEntries(
    mentions.map(({ position, user_id, username }) => [position, { userID: user_id, username }]),
  );
