import { podcastDetailsTabs } from '@/core/constants/places';
import type { ID } from '@/core/records/ids';
import { put, type Refusal, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import { PodcastActions } from './PodcastActions';
import type { PodcastDetails, ReviewLists } from './records';
import { noReviews, ownReviewChanges, reviewPageChanges } from './reviewLists';

/** The open show, and the cache of fetched shows. */
interface PodcastsSlice {
  errorMessage: Refusal;
  /** Shows, keyed by the id that they were requested with. */
  podcastCache: Record<ID, PodcastDetails>;
  /** The open show's key in `podcastCache`. */
  currentPodcastID: ID | null;
  /** Maps a show's id in the public directory to the service's id. */
  itunesIDMapCache: Record<ID, number>;
  isSubscribing: boolean;
  podcastDetailsForShare: Partial<PodcastDetails>;
  podcastEpisodeRatingAndReviews: ReviewLists;
  podcastEpisodeRatingAndReviewsLoading: boolean;
  updatingPodcastEpisodeFeedID: number | null;
  podcastEpisodeFeedUpdating: boolean;
  /** False once the server has reported that the show is unavailable. */
  podcastAvailable: boolean;

  // Not used by the app yet.

  /** The cached show is being compared with the server's, or was found to be out of date. */
  loading: boolean;
  shouldPodcastUpdate: boolean;
  currentPodcastTab: keyof typeof podcastDetailsTabs;
  loadingPodcastShareDetails: boolean;
  podcastEpisodeRatingAndReviewsError: Refusal;
}

declare module '@/core/store' {
  interface RootState {
    podcasts: PodcastsSlice;
  }
}

const defaults: PodcastsSlice = {
  loading: false,
  errorMessage: null,
  shouldPodcastUpdate: false,
  podcastCache: {},
  currentPodcastID: null,
  itunesIDMapCache: {},
  currentPodcastTab: podcastDetailsTabs.podcasts,
  isSubscribing: false,
  podcastDetailsForShare: {},
  loadingPodcastShareDetails: false,
  podcastEpisodeRatingAndReviews: noReviews,
  podcastEpisodeRatingAndReviewsLoading: false,
  podcastEpisodeRatingAndReviewsError: null,
  updatingPodcastEpisodeFeedID: null,
  podcastEpisodeFeedUpdating: false,
  podcastAvailable: true,
};

const reviewKeys = {
  lists: 'podcastEpisodeRatingAndReviews',
  loading: 'podcastEpisodeRatingAndReviewsLoading',
  error: 'podcastEpisodeRatingAndReviewsError',
  updatingID: 'updatingPodcastEpisodeFeedID',
  updating: 'podcastEpisodeFeedUpdating',
} as const;

export const podcastReducer = sliceReducer<PodcastsSlice>(defaults, {
  [PodcastActions.SET_PODCASTS_LOADING]: put('loading'),
  [PodcastActions.SET_PODCASTS_ERROR]: put('errorMessage'),
  [PodcastActions.SET_PODCAST_SHOULD_UPDATE]: put('shouldPodcastUpdate'),
  [PodcastActions.SET_PODCAST_TAB]: put('currentPodcastTab'),

  [PodcastActions.GET_PODCAST_INFO_SUCCESS]: (
    { podcastCache },
    fetched: PodcastsSlice['podcastCache'],
  ) => ({
    podcastCache: { ...podcastCache, ...fetched },
    podcastAvailable: true,
    shouldPodcastUpdate: false,
    errorMessage: null,
  }),
  [PodcastActions.STORE_ITUNES_ID_MAP]: (
    { itunesIDMapCache },
    { itunesId, podcastId }: { itunesId: ID; podcastId: number },
  ) => ({ itunesIDMapCache: { ...itunesIDMapCache, [itunesId]: podcastId } }),
  [PodcastActions.CLEAR_PODCAST_CACHE]: () => ({ podcastCache: {} }),
  [PodcastActions.GET_PODCAST_INFO_NOT_AVAILABLE]: () => ({ podcastAvailable: false }),
  [PodcastActions.RESET_PODCAST_AVAILABILITY]: () => ({ podcastAvailable: true }),

  [PodcastActions.SET_CURRENT_PODCAST_ID]: put('currentPodcastID'),

  ...requestChanges<PodcastsSlice>(requestTypes('SUBSCRIBE_TO_PODCAST'), {
    loading: 'isSubscribing',
  }),
  ...requestChanges<PodcastsSlice>(requestTypes('GET_PODCAST_DETAILS_FOR_SHARE'), {
    reply: 'podcastDetailsForShare',
    loading: 'loadingPodcastShareDetails',
  }),
  ...reviewPageChanges<PodcastsSlice>('GET_ALL_PODCAST_USER_LISTEN_RATING_REVIEWS', reviewKeys),
  ...ownReviewChanges<PodcastsSlice>(
    {
      remove: PodcastActions.DELETE_PODCAST_EPISODE_FEED_LISTEN_POST,
      edit: 'EDIT_PODCAST_EPISODE_REVIEW_ITEM_LOCAL',
    },
    reviewKeys,
  ),
});
