import { feedItemTypes, followStatuses, idArrayTypes, userTypes } from '@/core/constants/server';
import {
  anything,
  byKey,
  digits,
  either,
  flag,
  list,
  number,
  oneOf,
  orNull,
  partial,
  type Read,
  record,
  removableText,
  text,
} from '@/core/records/shapes';
import { savedPath } from '../downloads/paths';

/**
 * The shapes of the records that the server sends over the websocket. Any field but the id may be
 * missing, and none has a default, which would overwrite the cached value. Some shapes end with
 * fields that the client adds.
 */

const id = number;
export const ids = list(id);

const itemType = oneOf(Object.values(idArrayTypes));

export const idTypePair = record({ id, type: itemType });
export type IdTypePair = Read<typeof idTypePair>;

/** The users mentioned in a text, keyed by position. */
const mentions = byKey(record({ userID: id, username: text }));
export type Mentions = Read<typeof mentions>;

export const likeFields = { liked: flag, like_count: number };
const likeData = partial(likeFields);

/** A null `latest_comment` means that the last comment was deleted. */
export const commentFields = { comment_count: number, latest_comment: orNull(anything) };

export const listenFields = { listen_count: number, listened_users: ids, is_friends: flag };
export const listenerFields = {
  /** Posts by people whom the user follows. */
  followee_feed_item_ids: ids,
  follower_user_ids: ids,
  other_user_ids: ids,
};
export const friendListenData = partial({ ...listenFields, ...listenerFields });
export type FriendListenData = Read<typeof friendListenData>;

/**
 * The connection on which the complete record arrived. The record is stale on any other connection.
 */
const stamp = { apiConnectionCount: number };

/** Set by the server on complete records. */
const completeness = { complete_data: anything };

export const podcastRecord = record(
  { id },
  {
    title: text,
    image: text,
    artist: text,
    /** May contain HTML. */
    description: text,
    subscribed: flag,
    track_count: number,
    friend_listen_data: friendListenData,
    ...completeness,
    /** The first page of episodes, as last fetched. */
    episodeIDs: ids,
    discussion_ids: ids,
  },
);
export type PodcastRecord = Read<typeof podcastRecord>;

const episodeFields = {
  title: text,
  image: text,
  compressed_image: text,
  audio: text,
  /** Seconds. */
  audio_length: number,
  /** May contain HTML. */
  description: text,
  pub_date: text,
  /** The same time as `pub_date`, in milliseconds or as a date string. */
  pub_date_ms: either(number, text),
  podcast_data: podcastRecord,
  review_average: number,
  review_count: number,
  /** Null if the user hasn't started the episode. */
  listened_data: orNull(partial({ is_played: flag })),
  friend_listen_data: friendListenData,
  ...completeness,
  ...stamp,
  /** The local path of the audio file. Only set on the record stored with a download. */
  downloadedAudio: text,
};
export const episodeRecord = record({ id }, episodeFields);
export type EpisodeRecord = Read<typeof episodeRecord>;

/** The record stored with a download. */
export const downloadedEpisodeRecord = record(
  { id },
  { ...episodeFields, image: savedPath, downloadedAudio: savedPath },
);

/** The user's status towards another user. Their own record has "own_profile", which is none. */
export const followStatus = oneOf([
  followStatuses.following,
  followStatuses.pending,
  followStatuses.notFollowing,
]);
export type FollowStatus = Read<typeof followStatus>;

export const followCountFields = { following_count: number, follower_count: number };

const personFields = {
  username: text,
  first_name: text,
  last_name: removableText,
  user_type: oneOf(Object.values(userTypes)),
  profile_url: removableText,
  is_influencer: flag,
  is_promoted: flag,
  short_bio: removableText,
  follow_data: partial({ following_status: followStatus }),
  ...followCountFields,
  review_count: number,
  claiming_podcasts: list(podcastRecord),
  hosting_podcasts: list(podcastRecord),
  ...completeness,
  ...stamp,
};
export const userProfileRecord = record({ id }, personFields);
export type UserProfileRecord = Read<typeof userProfileRecord>;

const notifyFields = {
  notify_follow_alert: flag,
  notify_follow_request: flag,
  notify_recommendation: flag,
  notify_new_review: flag,
  notify_new_comment: flag,
  notify_friend_join: flag,
  notify_new_mention: flag,
  notify_new_episodes: flag,
  notify_new_group_post: flag,
  notify_auto_recommend: flag,
  notify_trending_episode: flag,
  notify_follower_listen: flag,
};
export type NotifySettings = Pick<OwnProfileRecord, keyof typeof notifyFields>;

export const ownProfileFields = {
  ...personFields,
  ...notifyFields,
  autoplay_on: flag,
  /** The profile is private: followers have to be accepted. */
  approve_followers: flag,
  auto_hide: flag,
  /** The id of the uploaded picture; null once it is removed. */
  profile_image: orNull(either(number, text)),
  country_code: text,
  phone_number: digits,
  user_bio: removableText,
  user_website: removableText,
  email: text,
};
/** The signed-in user's profile, including the account settings. */
export const ownProfileRecord = record({ id }, ownProfileFields);
export type OwnProfileRecord = Read<typeof ownProfileRecord>;

/** The signed-in user's account. */
export const accountRecord = partial({ id, username: text });
export type AccountRecord = Read<typeof accountRecord>;

/** The playlist fields that change when items are added or removed. */
export const playlistTotalFields = {
  /** The length of all episodes, in seconds. */
  total_time: number,
  show_count: number,
  episode_count: number,
  image_array: list(text),
};
export const playlistRecord = record(
  { id },
  {
    title: text,
    description: text,
    is_public: flag,
    user_data: userProfileRecord,
    playlist_item_ids: list(idTypePair),
    ...playlistTotalFields,
    created_date: text,
    friend_listen_data: friendListenData,
    ...stamp,
  },
);
export type PlaylistRecord = Read<typeof playlistRecord>;

/** What posts, comments and discussions have in common. */
const writtenFields = {
  user_data: userProfileRecord,
  tagged_user_data: mentions,
  like_data: likeData,
  created_date: text,
  ...stamp,
};

export const feedItemRecord = record(
  { id },
  {
    ...writtenFields,
    item_type: oneOf(Object.values(feedItemTypes)),
    /** The signed-in user wrote the post. */
    owner: flag,
    user: id,
    /** The type of the post's subject. A post about an episode may also have `podcast` set. */
    content_type: itemType,
    podcast: id,
    episode: id,
    playlist: id,
    /** The post's subject: only one of these three is set. */
    podcast_data: podcastRecord,
    episode_data: episodeRecord,
    playlist_data: playlistRecord,
    /** The post is about a show. */
    is_show: flag,
    listen_data: partial(listenFields),
    comment_data: partial({ commented: flag, ...commentFields }),
    review_data: anything,
    review_text: text,
    review_stars: number,
    is_hidden: flag,
    /** Only set on posts in a group. */
    group_data: partial({ id, is_pinned: flag }),
    /** The post's comments, as last fetched. */
    comment_ids: ids,
  },
);
export type FeedItemRecord = Read<typeof feedItemRecord>;

export const commentRecord = record(
  { id },
  { ...writtenFields, comment: text, feed_item: id, parent_comment: id, parent_user_id: id },
);
export type CommentRecord = Read<typeof commentRecord>;

/** A post on a show's discussion board. */
export const discussionRecord = record({ id }, { ...writtenFields, discussion: text, podcast: id });
export type DiscussionRecord = Read<typeof discussionRecord>;

export const notificationRecord = record(
  { id },
  {
    sender_data: userProfileRecord,
    extra_data: partial({ podcast_data: podcastRecord, episode_data: episodeRecord }),
  },
);

/**
 * A friend's recommendation to the user. Without `content_type`, it is for a show or an episode.
 */
export const recommendationRecord = record(
  { id },
  {
    content_type: itemType,
    is_show: flag,
    sender_data: userProfileRecord,
    /** The episode's show may have only a title and no id. */
    episode_data: record({ id }, { ...episodeFields, podcast_data: partial({ id, title: text }) }),
    podcast_data: podcastRecord,
    playlist_data: playlistRecord,
  },
);
export type RecommendationRecord = Read<typeof recommendationRecord>;
