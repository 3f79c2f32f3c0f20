import { withoutRows } from '@/core/records/changeRows';
import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { loadIntoSlot } from '@/core/requests/loadIntoSlot';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, dispatch, unchanged } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { rememberChanges, subjectOf } from '@/server/ownPosts/knownPosts';
import { discoveryPerson } from '../discovery/records';
import { SearchActions } from '../discovery/SearchActions';
import { feedSlots, likesSlot, ownFeed, postSlot } from '../slots';
import { type FeedListLocation, feeds, renewalType } from './feeds';
import { isAmong } from './postCopies';
import { type FeedItem, feedItem, likeUsers } from './records';
import { isRemovingPosts } from './removals';

/** Empties a feed. */
export const clearFeed = (feedLocation: FeedListLocation, ownerID?: ID) =>
  feedSlots[feedLocation].to(ownerID ?? ownFeed, { type: feeds[feedLocation].clear });

function subjectOfItem({ group_id, linked_entity_type: type, linked_entity_data: data }: FeedItem) {
  if (group_id !== null || type === 'None') return undefined;
  if (type === 'episode') return subjectOf(type, data.episode_id);
  return subjectOf(type, type === 'podcast' ? data.podcast_id : data.playlist_id);
}

/** Remembers which of the user's posts in a response are hidden. */
function rememberOwnPosts(posts: FeedItem[]): void {
  const own = posts.filter((post) => post.is_own_feed_item);
  rememberChanges(
    own.map((post) => ({
      id: post.feed_item_id,
      subject: subjectOfItem(post),
      text: post.review_text,
      isHidden: post.is_hidden,
    })),
  );
}

/**
 * Loads a page of posts and appends it to the feed. With `mayReplace`, it replaces the loaded posts instead,
 * if that returns true when it arrives.
 */
export const getFeedItems =
  (
    feedLocation: FeedListLocation,
    limit: number,
    offset: number,
    ownerID?: ID,
    mayReplace?: () => boolean,
  ): DeferredAction<Promise<Reply<FeedItem[]>>> =>
  (dispatch) => {
    const feed = feeds[feedLocation];
    const [slot, subject] = [feedSlots[feedLocation], ownerID ?? ownFeed];
    const slice = () => slot.seenBy(subject).newFeed;
    const withoutLoaded = (posts: FeedItem[]) => withoutRows(posts, isAmong(slice()[feed.list]));
    const whose = 'owner' in feed ? { [feed.owner]: ownerID } : {};
    // While a removal is pending, the server still counts the post, so its page overlaps ours.
    const isOverlapping = !mayReplace && isRemovingPosts();
    const isSameVersion = unchanged(() => slice().feedVersions[feedLocation]);
    // Nobody has asked for a renewal, so its failure isn't shown. It leaves the loading flag alone, so that
    // the next page can load meanwhile.
    const types = mayReplace
      ? { successType: renewalType(feed.request), toast: 'none' as const }
      : requestTypes(feed.request);

    return dispatch(
      loadIntoSlot(slot, subject, {
        path: withQuery('feed/get-feed-items', { feedLocation, ...whose, limit, offset }),
        ...types,
        answer: shape.list(feedItem),
        isStillWanted: () => isSameVersion() && (mayReplace?.() ?? true),
        toPayload: (posts) => (isOverlapping ? withoutLoaded(posts) : posts),
        onSuccess: rememberOwnPosts,
      }),
    );
  };

/** Loads a post for the single-post page, which shows a failure itself. */
export function getSingleFeedItem(feed_id: number) {
  return loadIntoSlot(postSlot, feed_id, {
    path: withQuery('feed/get-single-post', { feed_id }),
    ...requestTypes('GET_SINGLE_FEED_ITEM'),
    answer: feedItem,
    toast: 'none',
    onSuccess: (post) => rememberOwnPosts([post]),
  });
}

/** Loads the users who like a post. Their page shows a failure itself. */
export const getLikeUsers = (feedItemId: number) =>
  loadIntoSlot(likesSlot, feedItemId, {
    path: withQuery('feed/get-feed-likes-users', { feedItemId }),
    ...requestTypes('GET_LIKE_USERS'),
    answer: likeUsers,
    toast: 'none',
    method: 'GET',
    // Only for the REQUEST action.
    body: { feedItemId },
  });

// Not used by the app yet.

/** Only the feeds of a particular user or group take an owner id. */
type Owner<Location extends FeedListLocation> = (typeof feeds)[Location] extends { owner: string }
  ? [ownerID: ID]
  : [];

const pageOf =
  <Location extends FeedListLocation>(feedLocation: Location) =>
  (limit: number, offset: number, ...[ownerID]: Owner<Location>) =>
    getFeedItems(feedLocation, limit, offset, ownerID);

export const getFollowingFeedItems = pageOf('feed_following');
export const getEveryoneFeedItems = pageOf('feed_everyone');
export const getGroupsFeedItems = pageOf('feed_groups');
export const getProfileFeedItems = pageOf('profile_feed');
export const getParticularUserFeedItems = pageOf('particular_user');
export const getParticularGroupFeedItems = pageOf('particular_group');

const clearing = (location: FeedListLocation) => () => clearFeed(location);

export const clearFollowingFeedItems = clearing('feed_following');
export const clearEveryoneFeedItems = clearing('feed_everyone');
export const clearGroupsFeedItems = clearing('feed_groups');
export const clearProfileFeedItems = clearing('profile_feed');
export const clearParticularUserFeedItems = clearing('particular_user');
export const clearParticularGroupFeedItems = clearing('particular_group');

/**
 * Screens use the function of this name in `state/discovery/`. The `search` slice handles this
 * request's actions too, but has a different failure type.
 */
export const getVerifiedPeople = (limit: number) =>
  sendServerRequestUtility({
    path: withQuery('search/verified-profiles/', { limit }),
    ...requestTypes('GET_VERIFIED_PEOPLE'),
    answer: shape.list(discoveryPerson),
    onFailure: () => dispatch({ type: SearchActions.GET_VERIFIED_PEOPLE_FAIL }),
  });
