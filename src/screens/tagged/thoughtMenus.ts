import type { Menu } from '@/core/dialogs/showMenu';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import { shareEpisode } from '@/server/sharing';
import { setFeedItemPrivacy } from '@/state/feed/FeedActionCreators';

/** The user's own post has an empty one. */
export function postMenu(post: FeedItemRecord, navigation: NavigationHandle): Menu {
  const { id: itemID, podcast_data: show, episode_data: episode } = post;
  const userID = post.user_data?.id ?? post.user;
  if (userID === getLoggedInUserId()) return [];

  const report = () =>
    userID && gotoPage('ReportUserPage', { userID, itemID, itemType: 'review' }, false, navigation);
  const share = () =>
    show &&
    episode?.title &&
    shareEpisode(show.id, episode.id, episode.title, episode.audio, episode.image);

  const sharing = { text: 'Share', action: share };
  return post.item_type === 'review'
    ? [{ text: 'Report as spam or inappropriate', action: report }, sharing]
    : [sharing];
}

export const visibilityMenu = ({ id, is_hidden }: FeedItemRecord): Menu => [
  {
    text: `${is_hidden ? 'Unhide' : 'Hide'} from others`,
    action: () => dispatch(setFeedItemPrivacy(id, !is_hidden)),
  },
];
