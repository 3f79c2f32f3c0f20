import type { followStatuses, idArrayTypes, userTypes } from '@/core/constants/server';
import type { MentionValue } from '@/core/text/mentions';

/**
 * Records as the server sends them over the websocket, one interface a kind. Any field may be missing,
 * so whoever reads one has a default at hand. The last fields of some are the client's own.
 */

export interface IdTypePair {
  id: number;
  type: keyof typeof idArrayTypes;
}

/** Who is mentioned in a text, by position. */
export type Mentions = Record<string, MentionValue>;

export interface LikeData {
  liked?: boolean;
  like_count?: number;
}

export interface ListenData {
  listen_count?: number;
  listened_users?: number[];
  is_friends?: boolean;
}

export interface FriendListenData extends ListenData {
  /** Posts by people whom the user follows. */
  followee_feed_item_ids?: number[];
  follower_user_ids?: number[];
  other_user_ids?: number[];
}

/** Freshness: the connection at which a record came whole. Of another connection, it is stale. */
interface Stamped {
  apiConnectionCount?: number;
}

/** Set by the server on records that came whole. */
interface Completable {
  complete_data?: unknown;
}

export interface PodcastRecord extends Completable {
  id: number;
  title?: string;
  image?: string;
  artist?: string;
  /** May hold markup. */
  description?: string;
  bookmarked?: boolean;
  subscribed?: boolean;
  track_count?: number;
  friend_listen_data?: FriendListenData;
  /** The first episodes, as last listed. */
  episodeIDs?: number[];
  discussion_ids?: number[];
}

export interface EpisodeRecord extends Stamped, Completable {
  id: number;
  title?: string;
  image?: string;
  compressed_image?: string;
  audio?: string;
  /** Seconds. */
  audio_length?: number;
  /** May hold markup. */
  description?: string;
  pub_date?: string;
  podcast_data?: PodcastRecord;
  review_average?: number;
  review_count?: number;
  bookmarked?: boolean;
  listened_data?: { is_played?: boolean } | null;
  friend_listen_data?: FriendListenData;
  /** Where the audio lies on the device; the copies of downloaded episodes have it. */
  downloadedAudio?: string;
}

export interface UserProfileRecord extends Stamped, Completable {
  id: number;
  username?: string;
  first_name?: string;
  last_name?: string;
  user_type?: keyof typeof userTypes;
  profile_url?: string;
  is_influencer?: boolean;
  is_promoted?: boolean;
  short_bio?: string;
  follow_data?: { following_status?: FollowStatus };
  following_count?: number;
  follower_count?: number;
  review_count?: number;
  claiming_podcasts?: PodcastRecord[];
  hosting_podcasts?: PodcastRecord[];
}

export type FollowStatus = (typeof followStatuses)[keyof typeof followStatuses];

export interface NotifySettings {
  notify_follow_alert?: boolean;
  notify_follow_request?: boolean;
  notify_recommendation?: boolean;
  notify_new_review?: boolean;
  notify_new_comment?: boolean;
  notify_friend_join?: boolean;
  notify_new_mention?: boolean;
  notify_new_episodes?: boolean;
  notify_new_group_post?: boolean;
  notify_auto_recommend?: boolean;
  notify_trending_episode?: boolean;
  notify_follower_listen?: boolean;
}

/** The signed-in user's own profile, with the account's settings. */
export interface OwnProfileRecord extends UserProfileRecord, NotifySettings {
  autoplay_on?: boolean;
  /** The profile is private: followers have to be accepted. */
  approve_followers?: boolean;
  auto_hide?: boolean;
  /** The id of the uploaded picture. */
  profile_image?: number | string | null;
  country_code?: string;
  phone_number?: string;
  user_bio?: string;
  email?: string;
}

/** The account behind the own profile. */
export interface AccountRecord {
  id: number;
  username?: string;
  [field: string]: unknown;
}

export interface FeedItemRecord extends Stamped {
  id: number;
  item_type?: 'listen' | 'review';
  /** The signed-in user wrote it. */
  owner?: boolean;
  user_data?: UserProfileRecord;
  /** What the post is about; the others are null. */
  podcast_data?: PodcastRecord | null;
  episode_data?: EpisodeRecord | null;
  playlist_data?: PlaylistRecord | null;
  /** The post is about a show. */
  is_show?: boolean;
  bookmark_data?: { bookmarked?: boolean };
  listen_data?: ListenData;
  like_data?: LikeData;
  comment_data?: { commented?: boolean; comment_count?: number; latest_comment?: unknown };
  review_data?: unknown;
  review_text?: string;
  review_stars?: number;
  tagged_user_data?: Mentions;
  is_hidden?: boolean;
  created_date?: string;
  /** The post's comments, as last listed. */
  comment_ids?: number[];
}

export interface CommentRecord extends Stamped {
  id: number;
  user_data?: UserProfileRecord;
  comment?: string;
  tagged_user_data?: Mentions;
  parent_comment?: number | null;
  parent_user_id?: number | null;
  like_data?: LikeData;
  created_date?: string;
}

/** A post on a show's discussion board. */
export interface DiscussionRecord extends Stamped {
  id: number;
  user_data?: UserProfileRecord;
  discussion?: string;
  podcast?: number;
  tagged_user_data?: Mentions;
  like_data?: LikeData;
  created_date?: string;
}

export interface NotificationRecord {
  id: number;
  sender_data?: UserProfileRecord;
  extra_data?: { podcast_data?: PodcastRecord; episode_data?: EpisodeRecord };
}

/** What a friend recommended to the user. Without a `content_type` it is a show or an episode. */
export interface RecommendationRecord {
  id: number;
  content_type?: keyof typeof idArrayTypes;
  is_show?: boolean;
  sender_data?: UserProfileRecord;
  episode_data?: EpisodeRecord;
  podcast_data?: PodcastRecord;
  playlist_data?: PlaylistRecord;
}

export interface PlaylistRecord extends Stamped {
  id: number;
  title?: string;
  description?: string;
  is_public?: boolean;
  bookmarked?: boolean;
  user_data?: UserProfileRecord;
  playlist_item_ids?: IdTypePair[];
  /** Seconds of all its episodes. */
  total_time?: number;
  show_count?: number;
  episode_count?: number;
  image_array?: string[];
  created_date?: string;
  friend_listen_data?: FriendListenData;
}
