import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { latestRequest } from '@/core/requests/latestRequest';
import { loadIntoSlot } from '@/core/requests/loadIntoSlot';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import type { DeferredAction } from '@/core/store';
import { creator } from '@/core/store/slice';
import { showFailure } from '@/core/toast';
import { episodeSlot, showSlot } from '../slots';
import { EpisodeActions } from './EpisodeActions';
import { podcastIDOf } from './PodcastActionCreators';
import { episodeDetails } from './records';

export {
  addItemInDownloadQueue,
  clearDownloadQueue,
  removeItemFromDownloadQueue,
  startDownloadingEpisode,
} from './downloadQueue';
export * from './episodeReviews';
export { EpisodeActions };

export const setEpisodesLoading = creator<boolean>(EpisodeActions.SET_EPISODES_LOADING);
export const setMoreEpisodesLoading = creator<boolean>(EpisodeActions.SET_MORE_EPISODES_LOADING);

const startListRequest = latestRequest();

/**
 * Loads the episodes of the open show: the first `limit`, or all. `isRefresh` makes the server
 * re-read the show's RSS feed. Otherwise, episodes that are already loaded are updated without a
 * loading state. Only a show's latest request counts, so a slow first page never replaces the full
 * list.
 */
export const getEpisodeListByPodcastID =
  (limit?: number, isNextPage = false, isRefresh = false): DeferredAction<Promise<void>> =>
  async (dispatch, getState) => {
    const showID = getState().podcasts.currentPodcastID;
    if (showID === null) {
      showFailure('Please reload this podcast.');
      return;
    }
    const isLatest = startListRequest(showID);
    const isLoadingMore = isNextPage && !isRefresh;
    const isShown = (getState().episodes.episodeCache[showID] ?? []).length > 0;

    dispatch(setEpisodesLoading(isRefresh || (!isNextPage && !isShown)));
    dispatch(setMoreEpisodesLoading(isLoadingMore));
    const reply = await dispatch(
      loadIntoSlot(showSlot, showID, {
        path: withQuery('podcast/episode-list', {
          podcastId: podcastIDOf(showID),
          limit,
          forceGetRSS: isRefresh || null,
        }),
        failureType: EpisodeActions.SET_EPISODES_ERROR,
        // For a show without episodes, the server may send an empty object.
        answer: shape.listOrEmpty(episodeDetails),
        isStillWanted: isLatest,
        toast: isRefresh ? 'all' : 'refusals',
      }),
    );
    if (!isLatest()) return;
    dispatch(setEpisodesLoading(false));
    dispatch(setMoreEpisodesLoading(false));
    if (!reply.ok) return;
    dispatch(
      reply.body.length > 0
        ? { type: EpisodeActions.GET_EPISODE_LIST_SUCCESS, payload: { [showID]: reply.body } }
        : { type: EpisodeActions.SET_EMPTY_EPISODE_LIST, payload: showID },
    );
  };

/**
 * Loads an episode into `episodeSlot`, for its page. The command of this name in
 * `server/commands/episodes.ts` only updates the number of reviews.
 */
export const getEpisodeInfo = (episodeId: ID) =>
  loadIntoSlot(episodeSlot, episodeId, {
    path: withQuery('episode/details/', { episodeId }),
    answer: episodeDetails,
    successType: EpisodeActions.GET_EPISODE_INFO_SUCCESS,
    failureType: EpisodeActions.SET_EPISODES_ERROR,
    toast: 'none',
  });

/**
 * Refetches an episode's ratings and listeners, for an open page, which keeps its other fields, and
 * for the cards elsewhere. So it doesn't matter if the page closes meanwhile.
 */
export const getEpisodeAverage = (episodeId: ID) =>
  episodeSlot.to(
    episodeId,
    sendServerRequestUtility({
      path: withQuery('episode/details/', { episodeId }),
      answer: episodeDetails,
      successType: EpisodeActions.GET_EPISODE_INFO_SUCCESS,
      toPayload: (latest) => ({
        ...latest,
        ...episodeSlot.seenBy(episodeId).episodes.currentEpisodeInfo,
        review_average: latest.review_average,
        rating_count: latest.rating_count,
        summary_listen_data: latest.summary_listen_data,
      }),
      toast: 'none',
    }),
  );

/** Updates the open episode's record, if it is this one, with how far the user has heard it. */
export const setCurrentEpisodePosition = (episodeID: ID, position: number) => ({
  type: EpisodeActions.SET_CURRENT_EPISODE_POSITION,
  payload: { episodeID, position },
});

// Not used by the app yet.

export const setCurrentEpisodeID = creator<ID>(EpisodeActions.SET_CURRENT_EPISODE_ID);
export const clearCurrentEpisodeID = creator(EpisodeActions.CLEAR_CURRENT_EPISODE_ID);
export const clearCurrentEpisodeInfo = creator(EpisodeActions.CLEAR_CURRENT_EPISODE_INFO);
/** Sets the stars of whichever episode is open. `setCurrentEpisodeRating` takes an episode id. */
export const setCurrentEpisodeStarRating = creator<number>(
  EpisodeActions.SET_CURRENT_EPISODE_STAR_RATING,
);

export const setCurrentEpisodeListenCount = (episodeID: ID, listenCount: number) => ({
  type: EpisodeActions.SET_CURRENT_EPISODE_LISTEN_COUNT,
  payload: { episodeID, listenCount },
});
