import { dispatch } from '@/core/store';
import { mentionsByPosition } from '@/core/text/mentions';
import { refreshRecords } from '../caches/arrivals';
import { type PostChange, rememberChanges } from './knownPosts';

/** The user has posted something, which the server may have merged into an existing post. */
export const OWN_POST_ADDED = 'OWN_POST_ADDED';
/** The payload is a `PostChange`. Every slice with a copy of the post applies it. */
export const OWN_POST_CHANGED = 'OWN_POST_CHANGED';

/** Updates every loaded copy of the post, and remembers whether it is hidden. */
export function showPostChange(change: PostChange): void {
  rememberChanges([change]);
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
