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

/** A cached post with its records, and what its host does at a press: all pieces of its card take it. */
export interface Thought {
  feedItemData: FeedItemRecord;
  feedUserData?: UserProfileRecord;
  feedPodcastData?: PodcastRecord;
  feedEpisodeData?: EpisodeRecord;
  /** In place of the post's own copy. */
  feedPlaylistData?: PlaylistRecord;
  /** The feed that shows the card; that of followed people when left out. */
  feedType?: string;
  ownItem?: boolean;
  /** With a name, the post is a group's. */
  groupData?: { id?: number; name?: string; is_pinned?: boolean };
  isAdminOfGroup?: boolean;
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
  onEditGroupPagePressed?: (post: FeedItemRecord) => void;
  /** Tells the groups feed of a follow or a bookmark. */
  followButtonPressed?: () => void;
}

export const isInGroup = ({ groupData }: Thought) => Boolean(groupData?.name);

export function tellOfToggle({ feedType, followButtonPressed }: Thought): void {
  if (feedType === GROUPS_FEED_ITEMS) followButtonPressed?.();
}
