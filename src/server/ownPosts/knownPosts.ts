import { shallowEqual } from 'react-redux';
import type { ID } from '@/core/records/ids';
import { getState, type RootState } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import type { TaggedUser } from '@/core/text/mentions';
import type { FeedItemRecord } from '../caches/entityRecords';
import type { KnownPost, Protection } from '../caches/records';
import { putSlice } from '../caches/slices';
import { dropProtections, leftProtections } from '../protections';

/** What a post is about, such as "episode 1004". */
export type Subject = string;

/** A change to one of the user's posts. A missing field is unchanged. */
export interface PostChange {
  /** Null if the server didn't return the id of the changed post. */
  id: number | null;
  subject?: Subject;
  text?: string;
  mentions?: TaggedUser[];
  stars?: number;
  isHidden?: boolean;
}

/**
 * Every listen, rating and review also sets the visibility of the user's post about that episode,
 * show or playlist. So the app persists what it knows of the user's own posts outside of groups, the
 * newest first. `lookUpPosts` asks the server about the others.
 *
 * The newest post about a subject decides whether the next one is hidden. A hidden post that has been
 * removed, or whose id the server hasn't returned, counts as the newest until a post about the same
 * subject arrives.
 */

export const subjectOf = (type: string, id: ID | null | undefined): Subject | undefined =>
  id ? `${type} ${id}` : undefined;

/** Above this limit, the oldest public posts are evicted first. */
export const maxKnownPosts = 2000;

const known = () => getState().ownPostsCache;

const withID = (id: number | null) =>
  id === null ? undefined : known().find((post) => post.id === id);

/**
 * What a post's requests are ordered by: stars that were sent as public could otherwise reach the
 * server after a later "Hide", and undo it. A text-only post, or one in a group, stands alone.
 */
export const subjectOfPost = (id: number): Subject => withID(id)?.subject ?? `post ${id}`;

/** The post to which the server adds the user's next listen or stars. */
export const newestPostAbout = (subject: Subject | undefined) =>
  known().find((post) => post.subject === subject && post.id !== null);

/** Whether the server may not know yet that the user has hidden this post. */
export const isStillToBeHidden = ({ unsentProtections }: RootState, postID: number): boolean =>
  unsentProtections.some(({ kind, id }) => kind === 'post' && id === postID);

/** The post that decides whether the next one is hidden. It may have been removed. */
const decidingPost = (state: RootState, subject: Subject | undefined) =>
  state.ownPostsCache.find((post) => post.subject === subject);

/** Selects the saved hidings that concern the user's next post about a subject. */
const hidesNext =
  (state: RootState, subject: Subject | undefined) =>
  ({ kind, id }: Protection): boolean =>
    kind === 'post'
      ? id === decidingPost(state, subject)?.id
      : kind === 'posts about episode' && subjectOf('episode', id) === subject;

/** Whether the user's next post about a subject is hidden. */
export const isHiddenIn = (state: RootState, subject: Subject | undefined): boolean =>
  leftProtections(state).some(hidesNext(state, subject)) ||
  (decidingPost(state, subject)?.isHidden ?? false);

/** Call this once the user has made a post public, so that no earlier hiding follows. */
export function forgetHiding(subject: Subject | undefined, postID: number | null): void {
  const state = getState();
  if ((decidingPost(state, subject)?.id ?? null) !== postID) return;
  const earlier = leftProtections(state).filter(hidesNext(state, subject));
  dropProtections((one) => earlier.includes(one));
}

const newestFirst = (a: KnownPost, b: KnownPost) =>
  (b.id ?? Number.MAX_SAFE_INTEGER) - (a.id ?? Number.MAX_SAFE_INTEGER);

const hiddenFirst = (a: KnownPost, b: KnownPost) => Number(b.isHidden) - Number(a.isHidden);

function save(posts: KnownPost[]): void {
  const kept = posts
    .filter(({ id, isHidden }) => id !== null || isHidden)
    .sort((a, b) => hiddenFirst(a, b) || newestFirst(a, b))
    .slice(0, maxKnownPosts);
  putSlice('ownPostsCache', kept.sort(newestFirst));
}

/**
 * Stores post changes that the server has sent or accepted. A missing field keeps its known value.
 */
export function rememberChanges(changes: PostChange[]): void {
  const posts = changes.flatMap(({ id, text, isHidden, ...change }): KnownPost[] => {
    const before = withID(id);
    const subject = change.subject ?? before?.subject;
    if (!subject) return [];
    return [
      {
        id,
        subject,
        isHidden: isHidden ?? before?.isHidden ?? isHiddenIn(getState(), subject),
        hasText: text === undefined ? (before?.hasText ?? false) : text !== '',
      },
    ];
  });
  const isReplaced = (old: KnownPost) =>
    posts.some(({ id, subject }) => old.subject === subject && (old.id === id || old.id === null));
  const [replaced, others] = [
    known().filter(isReplaced),
    known().filter((old) => !isReplaced(old)),
  ];
  const isUnchanged = posts.every((post) => replaced.some((old) => shallowEqual(old, post)));
  if (replaced.length !== posts.length || !isUnchanged) save([...others, ...posts]);
}

/** Forgets a removed post, but not that the last one about its subject was hidden. */
export function forgetPost(id: number): void {
  const removed = withID(id);
  const others = known().filter((post) => post !== removed);
  const isLast = removed && !others.some(({ subject }) => subject === removed.subject);
  save(isLast ? [...others, { ...removed, id: null }] : others);
}

const subjectOfRecord = ({ group_data, episode, playlist, podcast }: FeedItemRecord) =>
  group_data
    ? undefined
    : (subjectOf('episode', episode) ??
      subjectOf('playlist', playlist) ??
      subjectOf('podcast', podcast));

/** The user's own posts among those that the websocket has brought. */
export const ownPostsAmong = (records: FeedItemRecord[]): PostChange[] =>
  records
    .filter(({ owner, user }) => owner ?? user === getLoggedInUserId())
    .map((record) => ({
      id: record.id,
      subject: subjectOfRecord(record),
      text: record.review_text,
      mentions:
        record.tagged_user_data &&
        Object.entries(record.tagged_user_data).map(([position, { userID, username }]) => ({
          position: Number(position),
          user_id: userID,
          username,
        })),
      stars: record.review_stars,
      isHidden: record.is_hidden,
    }));
