import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { taggedUser } from '@/core/text/mentions';
import { tipJar, userDetails } from '../user/records';

/** The avatars and the number of an item's listeners. */
export const summaryListenData = shape.record(
  { listened_user_images: shape.listOrEmpty(shape.text) },
  { display_listen_count: shape.number },
);

export const friendListenData = shape.partial({ has_friend_in_listens: shape.flag });

/** The show fields that every list response has. */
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
    /** The number of the show's episodes on the server. */
    track_count: shape.number,
    /** The user hosts the show. */
    is_owner: shape.flag,
    has_tip_jar: shape.flag,
  },
);
export type PodcastDetails = shape.Read<typeof podcastDetails>;

/** The episode fields that every list response has. */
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
  /** The user's playback position, in seconds. */
  played_duration: shape.number,
  /** Date and time, separated by a space. */
  pub_date: shape.text,
  parent_podcast_id: shape.number,
  /** Identifies the show when `parent_podcast_id` is missing. */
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
    /** The post that the listen belongs to. */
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

/** The fields of a review that an edit changes. */
export type EditedReview = Pick<ListenerReview, 'review_text' | 'review_stars' | 'tagged_users'>;

/** A page of reviews as the server sends it. */
export const ratingReviewList = shape.record({
  my_reviews: shape.listOrEmpty(listenerReview),
  other_reviews: shape.listOrEmpty(listenerReview),
});
export type RatingReviewList = shape.Read<typeof ratingReviewList>;

/** The reviews as the store holds them. */
export interface ReviewLists {
  /** The id of the reviewed show or episode. */
  itemID?: ID;
  my_data: ListenerReview[];
  other_users: ListenerReview[];
  /** The number of pages loaded. Kept in the store because many callers reload the first page. */
  pages?: number;
  hasEnded?: boolean;
  /** The user has posted since the first page was loaded, so their new review may be missing. */
  isOutdated?: boolean;
  /** The user's reviews as they were before each removal, by post id, for rolling back. */
  beforeRemoval?: Record<number, ListenerReview[]>;
}

export interface DownloadQueueEntry {
  audioURL: string;
  podcastID: number;
  episodeID: number;
  /** Assigned by the queue, to tell entries for the same episode apart. */
  queueID?: number;
}
