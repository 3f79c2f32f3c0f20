import { type RequestTypes, requestTypes } from '@/core/requests/requestTypes';
import { FeedActions } from './FeedActions';
import type { NewFeedSlice } from './newFeedSlice';
import { changePosts } from './postCopies';
import type { FeedItem } from './records';

interface PostToggle {
  path: string;
  types: RequestTypes & { requestType: string };
  /** The names of the request fields for the post id and for the new value. */
  id: string;
  isSet: string;
  show: (post: FeedItem, isSet: boolean) => Partial<FeedItem>;
}

/** The states that the user can switch on and off on a post. */
export const postToggles = {
  like: {
    path: 'feed/like-feed-item',
    types: requestTypes('LIKE_UNLIKE_FEED_ITEM'),
    id: 'feed_item_id',
    isSet: 'like_status',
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
    show: (_, is_hidden) => ({ is_hidden }),
  },
  pin: {
    path: 'groups/pin-unpin-post',
    types: { requestType: FeedActions.PIN_UNPIN_FEED_ITEM_REQUEST },
    id: 'post_id',
    isSet: 'pin_status',
    show: (_, is_pinned_feed_item) => ({ is_pinned_feed_item }),
  },
} as const satisfies Record<string, PostToggle>;

export type PostToggleName = keyof typeof postToggles;

/** Applies a toggle to every copy of a post. */
export const showPostToggle = (
  slice: NewFeedSlice,
  { show }: PostToggle,
  id: unknown,
  isSet: boolean,
) =>
  changePosts(
    slice,
    (post) => post.feed_item_id === id,
    (post) => show(post, isSet),
  );
