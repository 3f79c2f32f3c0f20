import type { ID } from '@/core/records';
import * as shape from '@/core/records/shapes';
import { taggedUser } from '@/core/text/mentions';
import { tipJar, userDetails } from '../user/records';

/** Who has listened. */
export const summaryListenData = shape.record(
  { listened_user_images: shape.listOrEmpty(shape.text) },
  { display_listen_count: shape.number },
);

export const friendListenData = shape.partial({ has_friend_in_listens: shape.flag });

/** What every list tells of a show. */
export const listedShowFields = { title: shape.text, artist: shape.text, image: shape.text };

export const listedShow = shape.record({ podcast_id: shape.number }, listedShowFields);

export const showFields = {
  ...listedShowFields,
  description: shape.text,
  review_average: shape.number,
  total_reviews: shape.number,
  summary_listen_data: summaryListenData,
  friend_listen_data: friendListenData,
};

export const podcastDetails = shape.record(
  { podcast_id: shape.number, tip_jars: shape.listOrEmpty(tipJar) },
  {
    ...showFields,
    description_dangerous_html: shape.text,
    /** Episodes that the server has of the show. */
    track_count: shape.number,
    /** The user hosts the show. */
    is_owner: shape.flag,
    has_tip_jar: shape.flag,
  },
);
export type PodcastDetails = shape.Read<typeof podcastDetails>;

/** What every list tells of an episode. */
export const listedEpisodeFields = {
  title: shape.text,
  image: shape.text,
  parent_podcast_title: shape.text,
  /** Seconds. */
  audio_length: shape.number,
};

export const episodeFields = {
  ...listedEpisodeFields,
  description: shape.text,
  description_dangerous_html: shape.text,
  audio_url: shape.text,
  /** Seconds; how far the user has heard it. */
  played_duration: shape.number,
  /** Date and time with a blank between them. */
  pub_date: shape.text,
  parent_podcast_id: shape.number,
  /** Names the show where `parent_podcast_id` doesn't. */
  podcast_data: shape.partial({ id: shape.number }),
  review_average: shape.number,
  rating_count: shape.number,
  summary_listen_data: summaryListenData,
  /** In lists only. */
  friend_listen_data: friendListenData,
  /** The user's own stars, 0 without any; not in lists. */
  user_episode_rating: shape.number,
};

export const episodeDetails = shape.record({ episode_id: shape.number }, episodeFields);
export type EpisodeDetails = shape.Read<typeof episodeDetails>;

/** A listen, which may carry stars and a text. */
export const listenerReview = shape.record(
  {
    /** The post that it came with. */
    feed_item_id: shape.number,
    tagged_users: shape.listOrEmpty(taggedUser),
  },
  {
    episode_id: shape.number,
    episode_title: shape.text,
    /** Whole stars, 0 for none. */
    review_stars: shape.number,
    /** Without the mentions. */
    review_text: shape.text,
    user_details: userDetails,
  },
);
export type ListenerReview = shape.Read<typeof listenerReview>;

/** What an edit changes of a review. */
export type EditedReview = Pick<ListenerReview, 'review_text' | 'review_stars' | 'tagged_users'>;

/** A page of reviews as the server sends it. */
export const ratingReviewList = shape.lists(listenerReview, 'my_reviews', 'other_reviews');
export type RatingReviewList = shape.Read<typeof ratingReviewList>;

/** The reviews as the store holds them. */
export interface ReviewLists {
  /** The show or the episode that they are of. */
  itemID?: ID;
  my_data: ListenerReview[];
  other_users: ListenerReview[];
  /** How many pages have come. Kept here, since many ask for the first one again. */
  pages?: number;
  hasEnded?: boolean;
  /** The user has posted since the first page came, so their new review may be missing. */
  isOutdated?: boolean;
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
