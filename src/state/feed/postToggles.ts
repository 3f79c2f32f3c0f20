import { change, sendAhead } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { forgetHiding, subjectOfPost } from '@/server/ownPosts/knownPosts';
import { showPostChange } from '@/server/ownPosts/postRequests';
import { protect } from '@/server/protections';
import type { NewFeedSlice } from './newFeedSlice';
import { changePosts, isPost } from './postCopies';
import type { FeedItem } from './records';
import { removeIfGone } from './removals';

/** How a post changes when the user likes or pins it, or takes that back. */
const toggles = {
  like: ({ is_liked = false, number_of_likes = 0 }, isSet) => ({
    is_liked: isSet,
    number_of_likes: number_of_likes + Number(isSet) - Number(is_liked),
  }),
  pin: (_, is_pinned_feed_item) => ({ is_pinned_feed_item }),
} satisfies Record<string, (post: FeedItem, isSet: boolean) => Partial<FeedItem>>;

interface Toggled {
  name: keyof typeof toggles;
  id: number;
  isSet: boolean;
}

const POST_TOGGLED = 'POST_TOGGLED';

export const toggleChanges = {
  [POST_TOGGLED]: (slice: NewFeedSlice, { name, id, isSet }: Toggled) =>
    changePosts(slice, isPost(id), (post) => toggles[name](post, isSet)),
};

type Toggling = DeferredAction<Promise<RequestResult>>;

/** Shows the new value at once, sends it, and goes back to the server's value after a failure. */
const toggle =
  (name: Toggled['name'], id: number, isSet: boolean, path: string, body: object): Toggling =>
  (dispatch) =>
    change({
      thing: subjectOfPost(id),
      part: `${name} ${id}`,
      before: !isSet,
      value: isSet,
      show: (value) =>
        dispatch({ type: POST_TOGGLED, payload: { name, id, isSet: value } satisfies Toggled }),
      send: () =>
        dispatch(
          sendServerRequestUtility({ path, body, toast: 'all', onRefusal: () => removeIfGone(id) }),
        ),
    });

export const likeUnlikeFeedItem = (id: number, isLiked: boolean) =>
  toggle('like', id, isLiked, 'feed/like-feed-item', { feed_item_id: id, like_status: isLiked });

export const pinUnpinFeedItem = (group_id: number, id: number, isPinned: boolean) =>
  toggle('pin', id, isPinned, 'groups/pin-unpin-post', {
    group_id,
    post_id: id,
    pin_status: isPinned,
  });

/**
 * Hides one of the user's posts from everyone else, or unhides it. Later listens and stars are as
 * visible as this post. Without a user action, a failure isn't reported.
 */
export const setFeedItemPrivacy =
  (id: number, is_private: boolean, isAutomatic = false): Toggling =>
  (dispatch) => {
    const thing = subjectOfPost(id);
    const send = () =>
      dispatch(
        sendServerRequestUtility({
          path: 'feed/set-feed-item-privacy',
          body: { feed_item_id: id, is_private },
          toast: isAutomatic ? 'none' : 'all',
          onSuccess: () => is_private || forgetHiding(thing, id),
          onRefusal: () => removeIfGone(id),
        }),
      );
    return protect({ kind: 'post', id }, is_private, () => {
      if (is_private) sendAhead(thing, send);
      return change({
        thing,
        part: `hide ${id}`,
        before: !is_private,
        value: is_private,
        show: (isHidden) => showPostChange({ id, isHidden }),
        send,
      });
    });
  };
