import { changeRows } from '@/core/changeRows';
import { requestTypes } from '@/core/requests/requestTypes';
import { FeedActions } from '../feed/FeedActions';
import type { EditedReview, ID, RatingReviewList, ReviewLists } from './records';

/**
 * The changes of the lists of listener reviews. A show's list, an episode's and the one of the
 * episode page keep to the same rules, under keys of their own.
 */

export const noReviews: ReviewLists = { my_data: [], other_users: [] };

/** What the SUCCESS action of a page carries. */
export type ReviewPage = RatingReviewList & { loadMore: boolean };

type KeyOf<Slice> = keyof Slice & string;

interface PageKeys<Slice> {
  lists: KeyOf<Slice>;
  loading: KeyOf<Slice>;
  /** Where the message of the last failure stays. */
  error?: KeyOf<Slice>;
}

const withPage = (
  { itemID, my_data = [], other_users = [] }: Partial<ReviewLists>,
  { my_reviews = [], other_reviews = [], loadMore }: ReviewPage,
): ReviewLists => ({
  itemID,
  my_data: loadMore ? [...my_data, ...my_reviews] : my_reviews,
  other_users: loadMore ? [...other_users, ...other_reviews] : other_reviews,
});

/** The course of the request for a page. Asking for another item's reviews empties the lists. */
export function reviewPageChanges<Slice extends object>(
  request: string,
  { lists, loading, error }: PageKeys<Slice>,
  empty: Partial<ReviewLists> = noReviews,
) {
  const { requestType, successType, failureType } = requestTypes(request);
  const held = (slice: Slice) => slice[lists] as Partial<ReviewLists>;
  const change = (changes: object) => changes as Partial<Slice>;

  return {
    [requestType]: (slice: Slice, itemID: ID) =>
      change({
        [loading]: true,
        [lists]: held(slice).itemID === itemID ? held(slice) : { ...empty, itemID },
      }),
    [successType]: (slice: Slice, page: ReviewPage) =>
      change({ [loading]: false, [lists]: withPage(held(slice), page) }),
    [failureType]: (_: Slice, message?: string) =>
      change({ [loading]: false, ...(error && { [error]: message }) }),
  };
}

interface OwnReviewKeys<Slice> extends PageKeys<Slice> {
  /** The post of the user's own review whose edit is being saved, and whether one is. */
  updatingID: KeyOf<Slice>;
  updating: KeyOf<Slice>;
}

interface OwnReviewTypes {
  clear: string;
  remove: string;
  /** The name that both types of an edit begin with. */
  edit: string;
}

/** What the user does to their own reviews in a list; they show it at once. */
export function ownReviewChanges<Slice extends object>(
  { clear, remove, edit }: OwnReviewTypes,
  { lists, loading, updatingID, updating }: OwnReviewKeys<Slice>,
) {
  const held = (slice: Slice) => slice[lists] as ReviewLists;
  const change = (changes: object) => changes as Partial<Slice>;
  const edited = { [updatingID]: null, [updating]: false };
  const { requestType, successType } = requestTypes(edit);

  return {
    [clear]: () => change({ [lists]: noReviews, [loading]: false }),
    [requestType]: (_: Slice, feedItemID: number) =>
      change({ [updatingID]: feedItemID, [updating]: true }),
    [successType]: (
      slice: Slice,
      { feed_item_id, ...changes }: EditedReview & { feed_item_id: number },
    ) => {
      const my_data = changeRows(
        held(slice).my_data,
        (review) => review.feed_item_id === feed_item_id,
        changes,
      );
      return change({ ...edited, [lists]: { ...held(slice), my_data } });
    },
    [FeedActions.EDIT_FEED_ITEM_FAILURE]: () => change(edited),

    [remove]: (slice: Slice, feedItemID: number) => {
      const { my_data } = held(slice);
      const others = my_data.filter((review) => review.feed_item_id !== feedItemID);
      return change({ [lists]: { ...held(slice), my_data: others, beforeRemoval: my_data } });
    },
    [FeedActions.DELETE_FEED_ITEM_SUCCESS]: (slice: Slice) => {
      const { beforeRemoval, ...kept } = held(slice);
      return change(beforeRemoval ? { [lists]: kept } : {});
    },
    [FeedActions.DELETE_FEED_ITEM_FAILURE]: (slice: Slice) => {
      const { beforeRemoval, ...kept } = held(slice);
      return change(beforeRemoval ? { [lists]: { ...kept, my_data: beforeRemoval } } : {});
    },
  };
}
