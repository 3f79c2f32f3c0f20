import { numOfItemsPerPage } from '@/core/constants/lists';
import type { podcastDetailsTabs } from '@/core/constants/places';
import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { loadIntoSlot } from '@/core/requests/loadIntoSlot';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, getState } from '@/core/store';
import { watchSession } from '@/core/store/session';
import { creator, requestTypes } from '@/core/store/slice';
import { failureReporter } from '@/core/toast/failureReporter';
import { showListenersSlot, showPreviewSlot, showSlot } from '../slots';
import { PodcastActions } from './PodcastActions';
import { podcastDetails } from './records';
import { reviewEdit } from './reviewLists';
import { loadReviewPage } from './reviewPages';

export { PodcastActions };

export const setPodcastsLoading = creator<boolean>(PodcastActions.SET_PODCASTS_LOADING);
export const setCurrentPodcastID = creator<ID>(PodcastActions.SET_CURRENT_PODCAST_ID);
export const resetPodcastAvailability = creator(PodcastActions.RESET_PODCAST_AVAILABILITY);

/**
 * Maps a show's id in the public directory to the service's id. Other ids are returned unchanged.
 */
export const podcastIDOf = (id: ID): ID => getState().podcasts.itunesIDMapCache[id] ?? id;

/**
 * Fetches a show and makes it the open one. The command of this name in `server/commands/shows.ts`
 * updates the cached record instead. If its pages have unmounted by then, the show is only
 * cached. The server responds with status 500 for a show that it no longer has.
 */
export const getPodcastInfo = (id: ID, idName: 'podcastId' | 'itunesId' | '') =>
  showSlot.to(id, async (dispatch) => {
    if (!idName) return;
    const isSameUser = watchSession();
    const reportFailure = failureReporter();
    const reply = await sendAPIRequest(withQuery('podcast/details/', { [idName]: id }), {
      answer: podcastDetails,
    });
    if (!isSameUser()) return;

    if (reply.ok) {
      dispatch({ type: PodcastActions.GET_PODCAST_INFO_SUCCESS, payload: { [id]: reply.body } });
      if (idName === 'itunesId') {
        const payload = { itunesId: id, podcastId: reply.body.podcast_id };
        dispatch({ type: PodcastActions.STORE_ITUNES_ID_MAP, payload });
      }
    }
    if (!showSlot.has(id)) return;

    if (reply.ok) {
      dispatch(setCurrentPodcastID(id));
    } else if (reply.status === 500) {
      dispatch({ type: PodcastActions.GET_PODCAST_INFO_NOT_AVAILABLE });
    } else {
      dispatch({ type: PodcastActions.SET_PODCASTS_ERROR, payload: reply.message });
      reportFailure(reply.message);
    }
    dispatch(setPodcastsLoading(false));
  });

export const getPodcastInfoForShare = (podcastId: ID, itunesID: ID) =>
  loadIntoSlot(showPreviewSlot, podcastId, {
    path: withQuery('podcast/details', { podcastId, itunesId: itunesID }),
    ...requestTypes('GET_PODCAST_DETAILS_FOR_SHARE'),
    answer: podcastDetails,
  });

/** Loads a page of the reviews of all episodes of a show. */
export const getAllPodcastUserListenRatingReviews = (
  podcastId: ID,
  offset = 0,
  isNextPage = false,
  limit = numOfItemsPerPage,
) =>
  loadReviewPage({
    path: withQuery('podcast/onelist-all-user-listen-rating-reviews', { podcastId, limit, offset }),
    request: 'GET_ALL_PODCAST_USER_LISTEN_RATING_REVIEWS',
    slot: showListenersSlot,
    itemID: podcastId,
    isNextPage,
    lists: ({ podcasts }) => podcasts.podcastEpisodeRatingAndReviews,
  });

export const editPodcastEpisodeReviewPost = reviewEdit(
  PodcastActions.EDIT_PODCAST_EPISODE_REVIEW_ITEM_LOCAL_SUCCESS,
);

// Not used by the app yet.

/** Changes the lists only. `deleteFeedItem` does so too, and sends the request. */
export const deletePodcastEpisodeFeedListenPost = creator<number>(
  PodcastActions.DELETE_PODCAST_EPISODE_FEED_LISTEN_POST,
);

export const setPodcastTab = creator<keyof typeof podcastDetailsTabs>(
  PodcastActions.SET_PODCAST_TAB,
);
export const clearPodcastCache = creator(PodcastActions.CLEAR_PODCAST_CACHE);

/**
 * Checks whether the cached show is out of date, by comparing its episode count with the server's.
 */
export const getPodcastTrackCount =
  (podcastId: ID): DeferredAction<Promise<void>> =>
  async (dispatch) => {
    const cached = getState().podcasts.podcastCache[podcastId];
    const report = (isOutdated: boolean) => {
      dispatch({ type: PodcastActions.SET_PODCAST_SHOULD_UPDATE, payload: isOutdated });
      dispatch(setPodcastsLoading(isOutdated));
    };

    dispatch(setPodcastsLoading(true));
    if (!cached) {
      report(true);
      return;
    }
    const reply = await dispatch(
      sendServerRequestUtility({
        path: withQuery('podcast/track-count/', { podcastId }),
        withAuth: false,
        answer: shape.partial({ track_count: shape.number }),
        failureType: PodcastActions.SET_PODCASTS_ERROR,
        toast: 'all',
      }),
    );
    if (reply.ok) report(reply.body.track_count !== cached.track_count);
    else dispatch(setPodcastsLoading(false));
  };
