import { GROUPS_FEED_ITEMS } from '@/core/constants/server';
import type { NavigationHandle } from '@/core/navigation';
import type {
  EpisodeRecord,
  FeedItemRecord,
  PlaylistRecord,
  PodcastRecord,
  UserProfileRecord,
} from '@/server/caches/entityRecords';

type OfPost = (feedItemID: number) => void;

/**
 * The props of `ThoughtItemCard` and of all its parts: a cached post, its related records and the
 * press callbacks.
 */
export interface ThoughtProps {
  feedItemData: FeedItemRecord;
  feedUserData?: UserProfileRecord;
  feedPodcastData?: PodcastRecord;
  feedEpisodeData?: EpisodeRecord;
  /** The feed that contains the card. Defaults to the feed of followed users. */
  feedType?: string;
  ownItem?: boolean;
  friendListenCount?: number;
  friendsListenedUserIds?: number[];
  friendsListenedIsFriends?: boolean;
  navigation: NavigationHandle;

  profileButtonPressed?: (userID: number) => void;
  feedItemPressed?: OfPost;
  commentsButtonPressed?: OfPost;
  playButtonPressed?: OfPost;
  feedItemMenuPressed?: OfPost;
  feedItemVisibilityPressed?: OfPost;
  recommendButtonPressed?: (post: FeedItemRecord) => void;

  // Not used by the app yet.

  /** Overrides the playlist embedded in the post. */
  feedPlaylistData?: PlaylistRecord;
  /** The post counts as a group post only if `name` is set. */
  groupData?: { id?: number; name?: string; is_pinned?: boolean };
  isAdminOfGroup?: boolean;
  onEditGroupPagePressed?: (post: FeedItemRecord) => void;
  /** Called after a follow or a bookmark is toggled, in the groups feed only. */
  followButtonPressed?: () => void;
}

export const isInGroup = ({ groupData }: ThoughtProps) => Boolean(groupData?.name);

export function notifyToggled({ feedType, followButtonPressed }: ThoughtProps): void {
  if (feedType === GROUPS_FEED_ITEMS) followButtonPressed?.();
}
