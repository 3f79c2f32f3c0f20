import { feedLinkedItemTypes } from '@/core/constants/server';
import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { taggedUser } from '@/core/text/mentions';
import {
  episodeDetails,
  episodeFields,
  friendListenData,
  showFields,
  summaryListenData,
} from '../catalogue/records';
import { listedPlaylistFields } from '../discovery/records';
import { userDetails } from '../user/records';
import type { FeedLocation } from './feeds';

const listenData = {
  friend_listen_data: shape.orElse(friendListenData, {}),
  summary_listen_data: shape.orElse(summaryListenData, { listened_user_images: [] }),
};

/** A post's stars are in its `linked_entity_data`, for every type of subject. */
const stars = { user_episode_rating: shape.number };

const linkedEpisode = shape.record({ episode_id: shape.number, ...listenData }, episodeFields);
export type LinkedEpisode = shape.Read<typeof linkedEpisode>;

const linkedShow = shape.record(
  { podcast_id: shape.number, ...listenData },
  {
    ...showFields,
    ...stars,
    /** The episode that the card plays. */
    first_episode: episodeDetails,
  },
);
export type LinkedShow = shape.Read<typeof linkedShow>;

const linkedPlaylist = shape.record(
  { playlist_id: shape.number },
  {
    ...listedPlaylistFields,
    /** Images for the cover mosaic. */
    images: shape.list(shape.text),
    ...stars,
    /** The creator's username. */
    created_by: shape.text,
    /** Shown when `images` is empty. */
    image: shape.text,
    /** Seconds. */
    playlist_duration: shape.number,
    played_duration: shape.number,
    episode_id: shape.number,
  },
);
export type LinkedPlaylist = shape.Read<typeof linkedPlaylist>;

const requiredPostFields = {
  feed_item_id: shape.number,
  /** Null for a post outside groups. */
  group_id: shape.orElse(shape.orNull(shape.number), null),
  /** In the order of the text. */
  tagged_users: shape.listOrEmpty(taggedUser),
};

const postFields = {
  /** The author. */
  user_details: userDetails,
  is_own_feed_item: shape.flag,
  /** Only the author sees the post. */
  is_hidden: shape.flag,
  /** Date and time on the server, separated by a space. */
  created_date: shape.text,
  group_name: shape.text,
  /** The user administers the post's group. */
  is_group_admin: shape.flag,
  /** Pinned to the top of its group's feed. */
  is_pinned_feed_item: shape.flag,
  /** Without the mentions. */
  review_text: shape.text,
  number_of_likes: shape.number,
  is_liked: shape.flag,
  number_of_comments: shape.number,
};

const postAbout = <const Type, Data>(type: Type, linked_entity_data: shape.Shape<Data>) =>
  shape.record(
    { ...requiredPostFields, linked_entity_type: shape.oneOf([type]), linked_entity_data },
    postFields,
  );

const nothing = shape.orElse(shape.partial(stars), {});

const { EPISODE, PODCAST, PLAY_LIST, TEXT_ONLY } = feedLinkedItemTypes;

const textPost = postAbout(TEXT_ONLY, nothing);

/** A post whose subject is missing or of an unknown type becomes a text-only post. */
const postWithoutSubject: typeof textPost = (given) =>
  textPost(given) ??
  (shape.isRecord(given) ? textPost({ ...given, linked_entity_type: TEXT_ONLY }) : undefined);

export const feedItem = shape.either(
  shape.either(postAbout(EPISODE, linkedEpisode), postAbout(PODCAST, linkedShow)),
  shape.either(postAbout(PLAY_LIST, linkedPlaylist), postWithoutSubject),
);
export type FeedItem = shape.Read<typeof feedItem> & {
  /** In "Following", until it is reloaded: the user has unfollowed the author. */
  isUnfollowed?: boolean;
};

/** The users who like a post: those whom the user follows, the others, and all together. */
export const likeUsers = shape.record({
  following: shape.listOrEmpty(userDetails),
  not_following: shape.listOrEmpty(userDetails),
  all: shape.requestedList(userDetails),
});
export type LikeUsers = shape.Read<typeof likeUsers>;

/**
 * The item whose share sheet should open, and the feed that shows it. All null if there is none.
 */
export interface ShareFeedState {
  episodeID: ID | null;
  podcastID: ID | null;
  playlistID: ID | null;
  feedLocation: FeedLocation | null;
}
