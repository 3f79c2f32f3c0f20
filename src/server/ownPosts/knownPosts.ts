import type { ID } from '@/core/records/ids';
import { getState, type RootState } from '@/core/store';
import type { TaggedUser } from '@/core/text/mentions';
import type { KnownPost } from '../caches/records';
import { putSlice } from '../caches/slices';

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
 * show or playlist. The server has no request to look that post up, so the app persists what it
 * knows of the user's own posts outside of groups.
 */

export const subjectOf = (type: string, id: ID | null | undefined): Subject | undefined =>
  id ? `${type} ${id}` : undefined;

/** Above this limit, the oldest public posts are evicted first. */
export const maxKnownPosts = 2000;

const known = () => getState().ownPostsCache;

/**
 * An entry without an id stands for a post that hasn't been loaded yet, so it sorts as the newest.
 */
const newestFirst = (a: KnownPost, b: KnownPost) =>
  (b.id ?? Number.MAX_SAFE_INTEGER) - (a.id ?? Number.MAX_SAFE_INTEGER);

export const knownPost = (id: number) => known().find((post) => post.id === id);

/** The post to which the server adds the user's next listen or stars. */
export const newestPostAbout = (subject: Subject | undefined) =>
  known().find((post) => post.subject === subject && post.id !== null);

export const isHiddenIn = ({ ownPostsCache }: RootState, subject: Subject | undefined): boolean =>
  ownPostsCache.find((post) => post.subject === subject)?.isHidden ?? false;

function save(posts: KnownPost[]): void {
  const hiddenFirst = (a: KnownPost, b: KnownPost) => Number(b.isHidden) - Number(a.isHidden);
  const kept = posts
    .filter(({ id, isHidden }) => id !== null || isHidden)
    .sort((a, b) => hiddenFirst(a, b) || newestFirst(a, b));
  putSlice('ownPostsCache', kept.slice(0, maxKnownPosts).sort(newestFirst));
}

const replaces = (post: KnownPost, old: KnownPost) =>
  old.subject === post.subject && (old.id === post.id || old.id === null);

function remember(posts: KnownPost[]): void {
  const replaced = known().filter((old) => posts.some((post) => replaces(post, old)));
  const isKnown = ({ id, isHidden, hasText }: KnownPost) =>
    replaced.some((old) => old.id === id && old.isHidden === isHidden && old.hasText === hasText);
  if (replaced.length === posts.length && posts.every(isKnown)) return;
  save([...known().filter((old) => !replaced.includes(old)), ...posts]);
}

/**
 * Stores post changes that the server has sent or accepted. A missing field keeps its known value.
 */
export function rememberChanges(changes: PostChange[]): void {
  remember(
    changes.flatMap(({ id, subject, text, isHidden }) => {
      if (!subject) return [];
      const before = id === null ? undefined : knownPost(id);
      return {
        id,
        subject,
        isHidden: isHidden ?? before?.isHidden ?? isHiddenIn(getState(), subject),
        hasText: text === undefined ? (before?.hasText ?? false) : text !== '',
      };
    }),
  );
}

/** Treats a subject as hidden until a post about it is stored, or the returned undo is called. */
export function assumeHidden(subject: Subject): () => void {
  if (isHiddenIn(getState(), subject)) return () => {};
  const assumed = { id: null, subject, isHidden: true, hasText: false };
  remember([assumed]);
  return () => save(known().filter((post) => post !== assumed));
}

export const forgetPost = (id: number): void => save(known().filter((post) => post.id !== id));
