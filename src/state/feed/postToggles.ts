import type { ID } from '@/core/records/ids';
import { change } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { subjectOfPost } from '@/server/ownPosts/knownPosts';
import { showPostChange } from '@/server/ownPosts/postRequests';
import { protect } from '@/server/protections';
import { FeedActions } from './FeedActions';
import type { NewFeedSlice } from './newFeedSlice';
import { changePosts, isPost } from './postCopies';
import type { FeedItem } from './records';

interface PostToggle {
  path: string;
  /** The action that puts the new value into the store, with the request's body. */
  type: string;
  /** The names of the request fields for the post id and for the new value. */
  id: string;
  isSet: string;
  show: (post: FeedItem, isSet: boolean) => Partial<FeedItem>;
}

/** What the user can switch on and off on a post. */
const toggles = {
  like: {
    path: 'feed/like-feed-item',
    type: FeedActions.LIKE_UNLIKE_FEED_ITEM_REQUEST,
    id: 'feed_item_id',
    isSet: 'like_status',
    show: ({ is_liked = false, number_of_likes = 0 }, isSet) => ({
      is_liked: isSet,
      number_of_likes: number_of_likes + Number(isSet) - Number(is_liked),
    }),
  },
  hide: {
    path: 'feed/set-feed-item-privacy',
    type: FeedActions.SET_FEED_ITEM_PRIVACY_REQUEST,
    id: 'feed_item_id',
    isSet: 'is_private',
    show: (_, is_hidden) => ({ is_hidden }),
  },
  pin: {
    path: 'groups/pin-unpin-post',
    type: FeedActions.PIN_UNPIN_FEED_ITEM_REQUEST,
    id: 'post_id',
    isSet: 'pin_status',
    show: (_, is_pinned_feed_item) => ({ is_pinned_feed_item }),
  },
} as const satisfies Record<string, PostToggle>;

/** The reducers for the toggles. They update every copy of the post. */
export const toggleChanges = Object.values<PostToggle>(toggles).map(
  ({ type, id, isSet, show }) => ({
    [type]: (slice: NewFeedSlice, sent: Record<string, ID | boolean>) =>
      changePosts(slice, isPost(Number(sent[id])), (post) => show(post, sent[isSet] === true)),
  }),
);

/**
 * Shows the new value at once, sends it, and goes back to the server's value after a failure.
 * `others` are further request fields.
 */
const setToggle =
  (
    name: keyof typeof toggles,
    id: number,
    isSet: boolean,
    others?: object,
  ): DeferredAction<Promise<RequestResult>> =>
  (dispatch) => {
    const { path, type, ...fields } = toggles[name];
    const bodyOf = (value: boolean) => ({ ...others, [fields.id]: id, [fields.isSet]: value });
    return change({
      thing: subjectOfPost(id),
      part: `${name} ${id}`,
      before: !isSet,
      value: isSet,
      show: (value) => {
        dispatch({ type, payload: bodyOf(value) });
        // Also saved: later listens and stars are as visible as this post.
        if (name === 'hide') showPostChange({ id, isHidden: value });
      },
      send: () => dispatch(sendServerRequestUtility({ path, body: bodyOf(isSet), toast: 'all' })),
    });
  };

export const likeUnlikeFeedItem = (feedItemID: number, isLiked: boolean) =>
  setToggle('like', feedItemID, isLiked);

/** Hides one of the user's posts from everyone else, or unhides it. */
export const setFeedItemPrivacy =
  (feedItemID: number, isHidden: boolean): DeferredAction<Promise<RequestResult>> =>
  (dispatch) =>
    protect({ kind: 'post', id: feedItemID }, isHidden, () =>
      dispatch(setToggle('hide', feedItemID, isHidden)),
    );

export const pinUnpinFeedItem = (groupID: number, feedItemID: number, isPinned: boolean) =>
  setToggle('pin', feedItemID, isPinned, { group_id: groupID });
