import { feedItemTypes, followStatuses, idArrayTypes, userTypes } from '@/core/constants/server';
import {
  anything,
  byKey,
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

/**
 * Records as the server sends them over the websocket, one shape a kind. Any field but the id may be
 * missing, and none has a default: it would overwrite what the cache knows. The last fields of some
 * are the client's own.
 */

const id = number;
export const ids = list(id);

const itemType = oneOf(Object.values(idArrayTypes));

export const idTypePair = record({ id, type: itemType });
export type IdTypePair = Read<typeof idTypePair>;

/** Who is mentioned in a text, by position. */
const mentions = byKey(record({ userID: id, username: text }));
export type Mentions = Read<typeof mentions>;

export const likeFields = { liked: flag, like_count: number };
const likeData = partial(likeFields);

/** A null `latest_comment` says that the last comment is gone. */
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

/** Freshness: the connection at which a record came whole. Of another connection, it is stale. */
const stamp = { apiConnectionCount: number };

/** Set by the server on records that came whole. */
const completeness = { complete_data: anything };

export const podcastRecord = record(
  { id },
  {
    title: text,
    image: text,
    artist: text,
    /** May hold markup. */
    description: text,
    subscribed: flag,
    track_count: number,
    friend_listen_data: friendListenData,
    ...completeness,
    /** The first episodes, as last listed. */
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
  /** May hold markup. */
  description: text,
  pub_date: text,
  /** The same moment: milliseconds, or a date as text. */
  pub_date_ms: either(number, text),
  podcast_data: podcastRecord,
  review_average: number,
  review_count: number,
  /** Null: the user hasn't begun to listen. */
  listened_data: orNull(partial({ is_played: flag })),
  friend_listen_data: friendListenData,
  ...completeness,
  ...stamp,
  /** Where the audio lies on the device; the copies of downloaded episodes have it. */
  downloadedAudio: text,
};
export const episodeRecord = record({ id }, episodeFields);
export type EpisodeRecord = Read<typeof episodeRecord>;

const followStatus = oneOf(Object.values(followStatuses));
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
  phone_number: text,
  user_bio: removableText,
  user_website: removableText,
  email: text,
};
/** The signed-in user's own profile, with the account's settings. */
export const ownProfileRecord = record({ id }, ownProfileFields);
export type OwnProfileRecord = Read<typeof ownProfileRecord>;

/** The account behind the own profile. */
export const accountRecord = partial({ id, username: text });
export type AccountRecord = Read<typeof accountRecord>;

/** What changes with the items of a list. */
export const playlistTotalFields = {
  /** Seconds of all its episodes. */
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
    /** The signed-in user wrote it. */
    owner: flag,
    user: id,
    /** The kind of what the post is about. That of an episode may name its show too. */
    content_type: itemType,
    podcast: id,
    episode: id,
    playlist: id,
    /** What the post is about; the others are missing. */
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
    /** Only in a group. */
    group_data: partial({ id, is_pinned: flag }),
    /** The post's comments, as last listed. */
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
export type NotificationRecord = Read<typeof notificationRecord>;

/** What a friend recommended to the user. Without a `content_type` it is a show or an episode. */
export const recommendationRecord = record(
  { id },
  {
    content_type: itemType,
    is_show: flag,
    sender_data: userProfileRecord,
    /** Its show may come as a title alone. */
    episode_data: record({ id }, { ...episodeFields, podcast_data: partial({ id, title: text }) }),
    podcast_data: podcastRecord,
    playlist_data: playlistRecord,
  },
);
export type RecommendationRecord = Read<typeof recommendationRecord>;
