import { numOfItemsPerPage } from '@/core/constants/lists';
import { type ID, isSameID } from '@/core/records/ids';
import { withQuery } from '@/core/requests/withQuery';
import { creator } from '@/core/store/slice';
import { episodeListenersSlot, episodeSlot } from '../slots';
import { EpisodeActions } from './EpisodeActions';
import type { RatingReviewList } from './records';
import { reviewEdit, starsIn } from './reviewLists';
import { loadReviewPage, type PageLoader, readReviewPage } from './reviewPages';

const reviewsPath = (episodeId: ID, limit: number, offset: number) =>
  withQuery('episode/onelist-all-user-listen-rating-reviews', { limit, offset, episodeId });

/** Updates the user's stars wherever the episode is shown, including the open episode's record. */
export const setCurrentEpisodeRating = (episodeID: ID, rating: number) => ({
  type: EpisodeActions.SET_CURRENT_EPISODE_RATING_STATE,
  payload: { episodeID, rating },
});

/** The user's own reviews lead the first page, so their stars can be read from it. */
const updateOwnStars = (episodeID: ID, { my_reviews }: RatingReviewList) =>
  setCurrentEpisodeRating(episodeID, starsIn(my_reviews));

/** Loads a page of an episode's listeners, for the screen that lists only them. */
export const getAllUserListenRatingReviews =
  (episodeID: ID, offset = 0, isNextPage = false, limit = numOfItemsPerPage): PageLoader =>
  async (dispatch) => {
    const reply = await dispatch(
      loadReviewPage({
        path: reviewsPath(episodeID, limit, offset),
        request: 'GET_ALL_USER_LISTEN_RATING_REVIEWS',
        slot: episodeListenersSlot,
        itemID: episodeID,
        isNextPage,
        lists: ({ episodes }) => episodes.episodeRatingAndReviews,
      }),
    );
    if (reply.ok && !isNextPage) dispatch(updateOwnStars(episodeID, reply.body));
    return reply;
  };

/**
 * Loads a page of reviews for the episode page, once that has loaded the episode. The player and
 * the composers also request the first page, to get the user's stars; that leaves the reviews of a
 * different open episode untouched.
 */
export const getReviewsForEpisodePage =
  (
    episodeID: ID,
    offset = 0,
    isNextPage = false,
    limit = numOfItemsPerPage,
    onCount?: (count: number) => void,
  ): PageLoader =>
  async (dispatch) => {
    const path = reviewsPath(episodeID, limit, offset);
    const isOpen = isSameID(episodeSlot.seenBy(episodeID).episodes.currentEpisodeID, episodeID);
    const reply = await dispatch(
      isOpen
        ? loadReviewPage({
            path,
            request: 'GET_REVIEWS_FOR_EPISODE_PAGE',
            slot: episodeSlot,
            itemID: episodeID,
            isNextPage,
            lists: ({ episodes }) => episodes.reviewsForEpisodesPage,
          })
        : readReviewPage(path),
    );
    if (!reply.ok) return reply;
    const page = reply.body;
    if (!isNextPage) dispatch(updateOwnStars(episodeID, page));
    onCount?.(page.my_reviews.length + page.other_reviews.length);
    return reply;
  };

export const editEpisodeReviewPost = reviewEdit(
  EpisodeActions.EDIT_EPISODE_REVIEW_ITEM_LOCAL_SUCCESS,
);

// Not used by the app yet.

/** Changes the lists only. `deleteFeedItem` does so too, and sends the request. */
export const deleteEpisodeFeedListenPost = creator<number>(
  EpisodeActions.DELETE_EPISODE_FEED_LISTEN_POST,
);

export const setFetchAllReviews = creator<boolean>(EpisodeActions.SET_FETCH_ALL_EPISODE_REVIEWS);
