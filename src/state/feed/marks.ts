import type { ID } from '@/core/records';
import { type RequestTypes, requestTypes } from '@/core/requests/requestTypes';
import { FeedActions } from './FeedActions';
import { changePosts } from './heldPosts';
import type { NewFeedSlice } from './newFeedSlice';
import type { FeedItem } from './records';

interface Mark {
  path: string;
  types: RequestTypes & { requestType: string };
  /** The fields of the request that say what is marked, and whether it is. */
  id: string;
  isSet: string;
  /** The id that a post is found by, if it can bear the mark. */
  idOf: (post: FeedItem) => ID | undefined;
  show: (post: FeedItem, isSet: boolean) => Partial<FeedItem>;
}

const ownID = (post: FeedItem) => post.feed_item_id;

const showBookmark = ({ linked_entity_data }: FeedItem, is_bookmarked: boolean) =>
  ({ linked_entity_data: { ...linked_entity_data, is_bookmarked } }) as Partial<FeedItem>;

/** What the user switches on and off at a post or at what it is about. */
export const marks = {
  like: {
    path: 'feed/like-feed-item',
    types: requestTypes('LIKE_UNLIKE_FEED_ITEM'),
    id: 'feed_item_id',
    isSet: 'like_status',
    idOf: ownID,
    show: ({ is_liked = false, number_of_likes = 0 }, isSet) => ({
      is_liked: isSet,
      number_of_likes: number_of_likes + Number(isSet) - Number(is_liked),
    }),
  },
  hide: {
    path: 'feed/set-feed-item-privacy',
    types: { requestType: FeedActions.SET_FEED_ITEM_PRIVACY_REQUEST },
    id: 'feed_item_id',
    isSet: 'is_private',
    idOf: ownID,
    show: (_, is_hidden) => ({ is_hidden }),
  },
  pin: {
    path: 'groups/pin-unpin-post',
    types: { requestType: FeedActions.PIN_UNPIN_FEED_ITEM_REQUEST },
    id: 'post_id',
    isSet: 'pin_status',
    idOf: ownID,
    show: (_, is_pinned_feed_item) => ({ is_pinned_feed_item }),
  },
  bookmarkEpisode: {
    path: 'feed/bookmark-episode',
    types: requestTypes('BOOKMARK_EPISODE'),
    id: 'episode_id',
    isSet: 'is_bookmarked',
    idOf: (post) =>
      post.linked_entity_type === 'episode' ? post.linked_entity_data.episode_id : undefined,
    show: showBookmark,
  },
  bookmarkPlaylist: {
    path: 'feed/bookmark-playlist',
    types: requestTypes('BOOKMARK_PLAYLIST'),
    id: 'playlist_id',
    isSet: 'is_bookmarked',
    idOf: (post) =>
      post.linked_entity_type === 'playlist' ? post.linked_entity_data.playlist_id : undefined,
    show: showBookmark,
  },
} as const satisfies Record<string, Mark>;

export type MarkName = keyof typeof marks;

/** Shows a mark on every post that bears it. */
export const showMark = (slice: NewFeedSlice, { idOf, show }: Mark, id: unknown, isSet: boolean) =>
  changePosts(
    slice,
    (post) => idOf(post) === id,
    (post) => show(post, isSet),
  );
