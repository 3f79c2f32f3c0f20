/*
 * Builds the entries of a post's menus from its record. Those of `postMenu` pair a text with an
 * action, so nothing happens until one is pressed, when the action opens the report page or shares
 * the episode.
 */
import { navigablePages } from '@/core/constants/places';
import type { Menu } from '@/core/dialogs/showMenu';
import type { NavigationHandle } from '@/core/navigation';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { hideEntry } from '../posts/card/postMenu';

/** The menu is empty for the user's own post. */
export function postMenu(post: FeedItemRecord, navigation: NavigationHandle): Menu {
  const { id: itemID, podcast_data: show, episode_data: episode } = post;
  // The id of the embedded author wins over the post's own `user` field. The result decides both
  // whose post this is and whom a report names.
  const userID = post.user_data?.id ?? post.user;
  if (userID === APIManager.getLoggedInUserId()) return [];

  const report = () =>
    userID &&
    AppManager.gotoPage(
      navigablePages.reportUser,
      { userID, itemID, itemType: 'review' },
      false,
      navigation,
    );
  // Pressing it does nothing unless the post has a show and its episode has a title.
  const share = () => show && episode?.title && AppManager.shareEpisode(episode.id, episode.title);

  const sharing = { text: 'Share', action: share };
  return post.item_type === 'review'
    ? [{ text: 'Report as spam or inappropriate', action: report }, sharing]
    : [sharing];
}

export const visibilityMenu = ({ id, is_hidden }: FeedItemRecord): Menu => [
  hideEntry({ feed_item_id: id, is_hidden }),
];
