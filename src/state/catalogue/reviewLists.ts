import { numOfItemsPerPage } from '@/core/constants/lists';
import { withoutRows, withRowRestored } from '@/core/records/changeRows';
import type { ID } from '@/core/records/ids';
import { requestTypes } from '@/core/store/slice';
import { withFields } from '@/server/caches/arrivals';
import type { PostChange } from '@/server/ownPosts/knownPosts';
import { OWN_POST_CHANGED } from '@/server/ownPosts/postRequests';
import { FEED_ITEM_PUT_BACK, FeedActions } from '../feed/FeedActions';
import type { EditedReview, ListenerReview, RatingReviewList, ReviewLists } from './records';

/**
 * Reducer logic for lists of listener reviews. The lists of a show, of an episode and of the
 * episode page follow the same rules under different state keys.
 */

export const noReviews: ReviewLists = { my_data: [], other_users: [] };

/** The payload of a page's SUCCESS action. */
export type ReviewPage = RatingReviewList & { loadMore: boolean };

type KeyOf<Slice> = keyof Slice & string;

interface PageKeys<Slice> {
  lists: KeyOf<Slice>;
  loading: KeyOf<Slice>;
  /** The key for the last error message. */
  error?: KeyOf<Slice>;
}

/** The user's stars, given all their reviews: some have only a text. */
export const starsIn = (ownReviews: ListenerReview[] = []) =>
  ownReviews.find(({ review_stars }) => review_stars)?.review_stars ?? 0;

const isReview = (feedItemID: number) => (review: ListenerReview) =>
  review.feed_item_id === feedItemID;

function withPage(
  lists: Partial<ReviewLists>,
  { my_reviews, other_reviews, loadMore }: ReviewPage,
): ReviewLists {
  if (!loadMore) {
    const { itemID, beforeRemoval } = lists;
    const page = { my_data: my_reviews, other_users: other_reviews };
    return { itemID, beforeRemoval, ...page, pages: 1, hasEnded: false };
  }
  const { my_data = [], other_users = [], pages = 0 } = lists;
  return {
    ...lists,
    my_data: [...my_data, ...my_reviews],
    other_users: [...other_users, ...other_reviews],
    pages: pages + 1,
    hasEnded: other_reviews.length === 0 && my_reviews.length < numOfItemsPerPage,
  };
}

/** Handles the actions of a page request. Requesting another item's reviews empties the lists. */
export function reviewPageChanges<Slice extends object>(
  request: string,
  { lists, loading, error }: PageKeys<Slice>,
  empty: Partial<ReviewLists> = noReviews,
) {
  const { requestType, successType, failureType } = requestTypes(request);
  const stored = (slice: Slice) => slice[lists] as Partial<ReviewLists>;
  const change = (changes: object) => changes as Partial<Slice>;

  return {
    [requestType]: (slice: Slice, itemID: ID) =>
      change({
        [loading]: true,
        [lists]: stored(slice).itemID === itemID ? stored(slice) : { ...empty, itemID },
      }),
    [successType]: (slice: Slice, page: ReviewPage) =>
      change({ [loading]: false, [lists]: withPage(stored(slice), page) }),
    [failureType]: (_: Slice, message?: string) =>
      change({ [loading]: false, ...(error && { [error]: message }) }),
  };
}

/** Builds the action creator for a saved edit of the user's own review. */
export const reviewEdit =
  (type: string) =>
  (feed_item_id: number, { review_text, review_stars, tagged_users }: EditedReview) => ({
    type,
    payload: { feed_item_id, review_text, review_stars, tagged_users },
  });

interface OwnReviewKeys<Slice> extends PageKeys<Slice> {
  /** The keys for the post id of the review being saved, and for whether a save is pending. */
  updatingID: KeyOf<Slice>;
  updating: KeyOf<Slice>;
}

interface OwnReviewTypes {
  remove: string;
  /** The prefix of the edit's two action types. */
  edit: string;
}

/** Returns the same object if the lists don't contain the review. */
type ListChange = (lists: Partial<ReviewLists>) => Partial<ReviewLists>;

/** Returns the same list when the change is to another post, or leaves text and stars as they are. */
export function withChange(reviews: ListenerReview[], { id, text, mentions, stars }: PostChange) {
  const fields = { review_text: text, review_stars: stars, tagged_users: mentions };
  const changed = reviews.map((review) =>
    review.feed_item_id === id ? withFields<ListenerReview>(review, fields) : review,
  );
  return changed.every((review, index) => review === reviews[index]) ? reviews : changed;
}

const withEdit =
  (change: PostChange): ListChange =>
  (lists) => {
    const { my_data: before = [] } = lists;
    const my_data = withChange(before, change);
    return my_data === before ? lists : { ...lists, my_data };
  };

const without =
  (feedItemID: number): ListChange =>
  (lists) => {
    const { my_data: before = [], beforeRemoval } = lists;
    const my_data = withoutRows(before, isReview(feedItemID));
    return my_data === before
      ? lists
      : { ...lists, my_data, beforeRemoval: { ...beforeRemoval, [feedItemID]: before } };
  };

const withRestored =
  (feedItemID: number): ListChange =>
  (lists) => {
    const { [feedItemID]: before, ...beforeRemoval } = lists.beforeRemoval ?? {};
    if (!before) return lists;
    const my_data = withRowRestored(lists.my_data ?? [], before, isReview(feedItemID));
    return { ...lists, my_data, beforeRemoval };
  };

/**
 * Handles the user's edits and removals of their own reviews, whether made in a review list or on
 * the review's post. A slice with several lists passes its own `changeLists`.
 */
export function ownReviewChanges<Slice extends object>(
  { remove, edit }: OwnReviewTypes,
  { lists, updatingID, updating }: OwnReviewKeys<Slice>,
  changeLists = (slice: Slice, listChange: ListChange) =>
    ({ [lists]: listChange(slice[lists] as ReviewLists) }) as Partial<Slice>,
) {
  const change = (changes: object) => changes as Partial<Slice>;
  const saved = { [updatingID]: null, [updating]: false };
  const { requestType, successType } = requestTypes(edit);

  return {
    [requestType]: (_: Slice, feedItemID: number) =>
      change({ [updatingID]: feedItemID, [updating]: true }),
    [successType]: (slice: Slice, review: EditedReview & { feed_item_id: number }) => {
      const {
        feed_item_id: id,
        review_text: text,
        review_stars: stars,
        tagged_users: mentions,
      } = review;
      return change({ ...changeLists(slice, withEdit({ id, text, stars, mentions })), ...saved });
    },
    [OWN_POST_CHANGED]: (slice: Slice, post: PostChange) => changeLists(slice, withEdit(post)),
    [FeedActions.UPDATE_EDITED_FEED_ITEM_SUCCESS]: () => change(saved),
    [FeedActions.EDIT_FEED_ITEM_FAILURE]: () => change(saved),
    [FeedActions.CREATE_FEED_ITEM_SUCCESS]: (slice: Slice) =>
      change({ [lists]: { ...slice[lists], isOutdated: true } }),

    [remove]: (slice: Slice, feedItemID: number) => changeLists(slice, without(feedItemID)),
    [FeedActions.REMOVE_FEED_ITEM_FROM_LIST]: (
      slice: Slice,
      { feedItemID }: { feedItemID: number },
    ) => changeLists(slice, without(feedItemID)),
    [FEED_ITEM_PUT_BACK]: (slice: Slice, { feedItemID }: { feedItemID: number }) =>
      changeLists(slice, withRestored(feedItemID)),
  };
}
