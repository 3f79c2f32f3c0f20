import type { ID } from '@/core/records/ids';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { type DeferredAction, type RootState, unchanged } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import type { Slot } from '@/core/store/slots';
import { type RatingReviewList, type ReviewLists, ratingReviewList } from './records';
import type { ReviewPage } from './reviewLists';

interface PageRequest {
  path: string;
  /** The prefix of the request's three action types. */
  request: string;
  slot: Slot;
  /** The id of the reviewed show or episode. */
  itemID: ID;
  /** Whether the page is appended to the loaded ones. */
  isNextPage: boolean;
  lists: (state: RootState) => Partial<ReviewLists>;
}

/** An outdated response counts as a failure. */
export type PageLoader = DeferredAction<Promise<Reply<RatingReviewList>>>;

/** Loads a page of listener reviews into its lists in the store. */
export const loadReviewPage = ({
  path,
  request,
  slot,
  itemID,
  isNextPage,
  lists,
}: PageRequest): PageLoader =>
  slot.to(itemID, async (dispatch, getState) => {
    const { requestType, ...ends } = requestTypes(request);
    dispatch({ type: requestType, payload: itemID });

    const isContinued = unchanged(() => lists(getState()).other_users);
    const reply = await dispatch(
      sendServerRequestUtility({
        path,
        ...ends,
        answer: ratingReviewList,
        isStillWanted: () => lists(getState()).itemID === itemID && (!isNextPage || isContinued()),
        toast: 'none',
        toPayload: (page): ReviewPage => ({ ...page, loadMore: isNextPage }),
      }),
    );
    if (!reply.ok) return reply;
    // The server still returns a review while its removal is in flight.
    const { beforeRemoval = {} } = lists(getState());
    const my_reviews = reply.body.my_reviews.filter((one) => !(one.feed_item_id in beforeRemoval));
    return { ...reply, body: { ...reply.body, my_reviews } };
  });

/** Fetches a page without storing it. */
export const readReviewPage = (path: string): PageLoader =>
  sendServerRequestUtility({ path, answer: ratingReviewList, toast: 'none' });
