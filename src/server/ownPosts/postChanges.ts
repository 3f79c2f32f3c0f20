import { dispatch } from '@/core/store';
import { mentionsByPosition, type TaggedUser } from '@/core/text/mentions';
import { refreshRecords } from '../caches/arrivals';

/** The user has posted something. It may have gone into a post that they had already. */
export const OWN_POST_ADDED = 'OWN_POST_ADDED';

/** Carries a `PostChange`. Every slice with a copy of the post follows it. */
export const OWN_POST_CHANGED = 'OWN_POST_CHANGED';

/** What a post is about, such as "episode 1004". */
export type Subject = string;

/** What the server now has of one of the user's posts. A missing field hasn't changed. */
export interface PostChange {
  /** Null when the server hasn't said which post it has changed. */
  id: number | null;
  subject?: Subject;
  text?: string;
  mentions?: TaggedUser[];
  stars?: number;
  isHidden?: boolean;
}

/** The changes of this run, oldest first. */
const changes: PostChange[] = [];

/** Returns a function that lists the changes made since this call: a slow response may lack them. */
export function watchPostChanges(): () => PostChange[] {
  const from = changes.length;
  return () => changes.slice(from);
}

/** Updates every loaded copy of the post. */
export function showPostChange(change: PostChange): void {
  changes.push(change);
  const { id, text, mentions, stars, isHidden } = change;
  if (id === null) return;
  refreshRecords('feedItemDataCache', [
    {
      id,
      review_text: text,
      tagged_user_data: mentions && mentionsByPosition(mentions),
      review_stars: stars,
      is_hidden: isHidden,
    },
  ]);
  dispatch({ type: OWN_POST_CHANGED, payload: change });
}
