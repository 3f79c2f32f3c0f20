import { dispatch } from '@/core/store';
import { mentionsByPosition, type TaggedUser } from '@/core/text/mentions';
import { refreshRecords } from '../caches/arrivals';

/** The user has posted something, which the server may have merged into an existing post. */
export const OWN_POST_ADDED = 'OWN_POST_ADDED';

/** The payload is a `PostChange`. Every slice with a copy of the post applies it. */
export const OWN_POST_CHANGED = 'OWN_POST_CHANGED';

/** What a post is about, such as "episode 1004". */
export type Subject = string;

/** A change to one of the user's posts, confirmed by the server. A missing field is unchanged. */
export interface PostChange {
  /** Null if the server didn't return the id of the changed post. */
  id: number | null;
  subject?: Subject;
  text?: string;
  mentions?: TaggedUser[];
  stars?: number;
  isHidden?: boolean;
}

/** All changes since the app started, oldest first. */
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
