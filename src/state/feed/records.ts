import type { feedLinkedItemTypes, userTypes } from '@/core/constants/server';
import type { EpisodeDetails, ID, PodcastDetails, TaggedUser } from '../catalogue/records';
import type { UserDetails } from '../user/records';
import type { FeedLocation } from './feeds';

type Linked = typeof feedLinkedItemTypes;

type ListenData = Required<Pick<EpisodeDetails, 'friend_listen_data' | 'summary_listen_data'>>;

export type LinkedEpisode = EpisodeDetails & ListenData & { pub_date: string };

type ShowDetails = Pick<
  PodcastDetails,
  | 'podcast_id'
  | 'title'
  | 'artist'
  | 'description'
  | 'image'
  | 'review_average'
  | 'total_reviews'
  | 'is_bookmarked'
>;

export interface LinkedShow extends ShowDetails, ListenData {
  /** What the card plays. */
  first_episode?: EpisodeDetails;
}

export interface LinkedPlaylist {
  playlist_id: number;
  playlist_title?: string;
  playlist_description?: string;
  /** The user name of who made it. */
  created_by?: string;
  images?: string[];
  /** Shown when there are no `images`. */
  image?: string;
  /** Seconds. */
  playlist_duration?: number;
  played_duration?: number;
  episode_id?: number;
  is_bookmarked?: boolean;
}

/** What a post is about. An edit puts the stars of the post into it, whatever it is. */
type LinkedItem =
  | { linked_entity_type: Linked['EPISODE']; linked_entity_data: LinkedEpisode }
  | { linked_entity_type: Linked['PODCAST']; linked_entity_data: LinkedShow }
  | { linked_entity_type: Linked['PLAY_LIST']; linked_entity_data: LinkedPlaylist }
  | { linked_entity_type: Linked['TEXT_ONLY']; linked_entity_data?: object | null };

export type FeedItem = LinkedItem & {
  feed_item_id: number;
  /** Who wrote it. */
  user_details?: UserDetails;
  is_own_feed_item?: boolean;
  /** Only its author sees it. */
  is_hidden?: boolean;
  /** Server time, with a blank between date and time. */
  created_date: string;
  /** Null for a post outside groups. */
  group_id: number | null;
  group_name?: string | null;
  /** The user administers the post's group. */
  is_group_admin?: boolean;
  /** Stands at the top of its group's feed. */
  is_pinned_feed_item?: boolean;
  /** Without the mentions. */
  review_text?: string;
  /** In the order of the text. */
  tagged_users: TaggedUser[];
  number_of_likes?: number;
  is_liked?: boolean;
  number_of_comments?: number;
};

/** What has been saved of a post. */
export interface PostEdit {
  feedItemID: number;
  reviewText: string;
  tagged_users: TaggedUser[];
  /** The stars, if they were edited too. */
  reviewStartRating?: number;
}

export interface Liker extends UserDetails {
  /** When missing, `is_podcaster` tells. */
  user_type?: keyof typeof userTypes;
}

/** Who likes a post: those whom the user follows, the others, and everybody. */
export interface LikeUsers {
  following: Liker[];
  not_following: Liker[];
  all: Liker[];
}

/** The item whose share sheet is to open, and the place that shows it; all null while none is. */
export interface ShareFeedState {
  episodeID: ID | null;
  podcastID: ID | null;
  playlistID: ID | null;
  feedLocation: FeedLocation | null;
}
