import type { ListedPerson } from '../user/records';

/** An id of the service, or the one of the public directory for a show that was found there. */
export type ID = number | string;

export interface TipJar {
  service_type?: string;
  url?: string;
}

/** Who has listened. */
export interface SummaryListenData {
  display_listen_count?: number;
  listened_user_images?: string[];
}

export interface PodcastDetails {
  podcast_id: number;
  title?: string;
  artist?: string;
  image?: string;
  description?: string;
  description_dangerous_html?: string;
  review_average?: number;
  total_reviews?: number;
  /** Episodes that the server has of the show. */
  track_count?: number;
  is_subscribed?: boolean;
  is_bookmarked?: boolean;
  /** The user hosts the show. */
  is_owner?: boolean;
  has_tip_jar?: boolean;
  tip_jars?: TipJar[];
  summary_listen_data?: SummaryListenData;
}

export interface EpisodeDetails {
  episode_id: number;
  title?: string;
  image?: string;
  description?: string;
  description_dangerous_html?: string;
  audio_url?: string;
  /** Seconds. */
  audio_length?: number;
  /** Seconds; how far the user has heard it. */
  played_duration?: number;
  /** Date and time with a blank between them. */
  pub_date?: string;
  parent_podcast_id?: number;
  parent_podcast_title?: string;
  review_average?: number;
  rating_count?: number;
  is_bookmarked?: boolean;
  summary_listen_data?: SummaryListenData;
  /** In lists only. */
  friend_listen_data?: { has_friend_in_listens?: boolean };
  /** The user's own stars, 0 without any; not in lists. */
  user_episode_rating?: number;
}

/** Somebody mentioned in a review; `position` is where "@" and the name stand in its text. */
export interface TaggedUser {
  position: number;
  user_id: number;
  username: string;
}

/** A listen, which may carry stars and a text. */
export interface ListenerReview {
  /** The post that it came with. */
  feed_item_id: number;
  episode_id?: number;
  episode_title?: string;
  /** Whole stars, 0 for none. */
  review_stars?: number;
  /** Without the mentions. */
  review_text?: string;
  tagged_users?: TaggedUser[];
  user_details?: ListedPerson;
}

/** What an edit changes of a review. */
export type EditedReview = Pick<ListenerReview, 'review_text' | 'review_stars' | 'tagged_users'>;

/** A page of reviews as the server sends it. */
export interface RatingReviewList {
  my_reviews?: ListenerReview[];
  other_reviews?: ListenerReview[];
}

/** The reviews as the store holds them. */
export interface ReviewLists {
  /** The show or the episode that they are of. */
  itemID?: ID;
  my_data: ListenerReview[];
  other_users: ListenerReview[];
  /** The user's own ones as they were before each removal, which may be refused. */
  beforeRemoval?: Record<number, ListenerReview[]>;
}

export interface DownloadQueueEntry {
  audioURL: string;
  podcastID: number;
  episodeID: number;
  /** Tells it from other entries of the same episode; the queue gives it. */
  queueID?: number;
}
