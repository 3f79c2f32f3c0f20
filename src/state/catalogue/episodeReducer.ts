import { type ID, isSameID } from '@/core/records/ids';
import { put, type Refusal, sliceReducer } from '@/core/store/slice';
import { queueChanges } from './downloadQueue';
import { EpisodeActions } from './EpisodeActions';
import type { DownloadQueueEntry, EpisodeDetails, ReviewLists } from './records';
import { noReviews, ownReviewChanges, reviewPageChanges, starsIn } from './reviewLists';

/** The open show's episodes, the open episode, and the episode state that several screens share. */
export interface EpisodesSlice {
  loading: boolean;
  /** The rest of the episode list is loading. */
  moreEpisodesLoading: boolean;
  errorMessage: Refusal;
  currentEpisodeID: ID | null;
  currentEpisodeInfo: EpisodeDetails | null;
  /** The first entry is the one that is being downloaded. */
  downloadQueue: DownloadQueueEntry[];
  downloadingEpisode: boolean;
  /** Episode lists, keyed by the same show id as `podcastCache`. */
  episodeCache: Record<ID, EpisodeDetails[]>;
  episodeRatingAndReviews: ReviewLists;
  episodeRatingAndReviewsLoading: boolean;
  /** Has no lists until the first page arrives. */
  reviewsForEpisodesPage: Partial<ReviewLists>;
  loadingReviewsForEpisodesPage: boolean;
  updatingEpisodeFeedID: number | null;
  episodeFeedUpdating: boolean;

  // Not used by the app yet.

  /** The open show has no episodes. */
  isEmptyPodcast: boolean;
  episodeRatingAndReviewsError: Refusal;
  loadMoreReviewsVisible: boolean;
  /** The user's latest rating, so that every component that shows the episode can update. */
  episodeRatingSyncState: { episodeID: ID | null; rating: number };
}

declare module '@/core/store' {
  interface RootState {
    episodes: EpisodesSlice;
  }
}

const defaults: EpisodesSlice = {
  loading: false,
  moreEpisodesLoading: false,
  errorMessage: null,
  isEmptyPodcast: false,
  currentEpisodeID: null,
  currentEpisodeInfo: null,
  downloadQueue: [],
  downloadingEpisode: false,
  episodeCache: {},
  episodeRatingAndReviews: noReviews,
  episodeRatingAndReviewsLoading: false,
  episodeRatingAndReviewsError: null,
  loadMoreReviewsVisible: true,
  reviewsForEpisodesPage: {},
  loadingReviewsForEpisodesPage: false,
  updatingEpisodeFeedID: null,
  episodeFeedUpdating: false,
  episodeRatingSyncState: { episodeID: null, rating: 0 },
};

const putInCurrent =
  <Field extends keyof EpisodeDetails>(field: Field) =>
  ({ currentEpisodeInfo }: EpisodesSlice, value: EpisodeDetails[Field]) => ({
    currentEpisodeInfo: currentEpisodeInfo && { ...currentEpisodeInfo, [field]: value },
  });

/** Changes the open episode's record; a change to another episode is ignored. */
const inOpenEpisode = (
  { currentEpisodeInfo: open }: EpisodesSlice,
  episodeID: ID | null,
  change: Partial<EpisodeDetails>,
) => ({
  currentEpisodeInfo: open && isSameID(open.episode_id, episodeID) ? { ...open, ...change } : open,
});

const withStars = (
  slice: EpisodesSlice,
  episodeID: ID | null,
  rating: number,
): Partial<EpisodesSlice> => ({
  episodeRatingSyncState: { episodeID, rating },
  ...inOpenEpisode(slice, episodeID, { user_episode_rating: rating }),
});

/**
 * Changes both review lists, and syncs the episode's stars with the user's reviews in them.
 */
function changeOwnReviews(
  slice: EpisodesSlice,
  change: (lists: Partial<ReviewLists>) => Partial<ReviewLists>,
): Partial<EpisodesSlice> {
  let changed = slice;
  for (const key of ['episodeRatingAndReviews', 'reviewsForEpisodesPage'] as const) {
    const lists = change(slice[key]);
    if (lists === slice[key]) continue;
    changed = {
      ...changed,
      [key]: lists,
      ...withStars(changed, lists.itemID ?? null, starsIn(lists.my_data)),
    };
  }
  return changed;
}

const reviewKeys = {
  lists: 'episodeRatingAndReviews',
  loading: 'episodeRatingAndReviewsLoading',
  error: 'episodeRatingAndReviewsError',
  updatingID: 'updatingEpisodeFeedID',
  updating: 'episodeFeedUpdating',
} as const;

export const episodeReducer = sliceReducer<EpisodesSlice>(defaults, {
  // Only the start of a load resets `isEmptyPodcast`: the end may be that of another show's
  // request.
  [EpisodeActions.SET_EPISODES_LOADING]: ({ isEmptyPodcast }, loading: boolean) => ({
    loading,
    isEmptyPodcast: isEmptyPodcast && !loading,
  }),
  [EpisodeActions.SET_MORE_EPISODES_LOADING]: put('moreEpisodesLoading'),
  [EpisodeActions.SET_EPISODES_ERROR]: (_, errorMessage?: string) => ({
    loading: false,
    errorMessage,
  }),
  [EpisodeActions.GET_EPISODE_LIST_SUCCESS]: (
    { episodeCache },
    fetched: EpisodesSlice['episodeCache'],
  ) => ({
    episodeCache: { ...episodeCache, ...fetched },
    errorMessage: null,
    isEmptyPodcast: false,
  }),
  [EpisodeActions.SET_EMPTY_EPISODE_LIST]: ({ episodeCache }, showID: ID) => ({
    episodeCache: { ...episodeCache, [showID]: [] },
    errorMessage: null,
    isEmptyPodcast: true,
  }),

  [EpisodeActions.GET_EPISODE_INFO_SUCCESS]: (_, episode: EpisodeDetails) => ({
    currentEpisodeInfo: episode,
    currentEpisodeID: episode.episode_id,
    loading: false,
    errorMessage: null,
    isEmptyPodcast: false,
  }),
  [EpisodeActions.SET_CURRENT_EPISODE_ID]: put('currentEpisodeID'),
  [EpisodeActions.CLEAR_CURRENT_EPISODE_ID]: () => ({ currentEpisodeID: null }),
  [EpisodeActions.CLEAR_CURRENT_EPISODE_INFO]: () => ({ currentEpisodeInfo: null }),
  [EpisodeActions.SET_CURRENT_EPISODE_STAR_RATING]: putInCurrent('user_episode_rating'),

  [EpisodeActions.SET_CURRENT_EPISODE_RATING_STATE]: (
    slice,
    { episodeID, rating }: EpisodesSlice['episodeRatingSyncState'],
  ) => withStars(slice, episodeID, rating),

  [EpisodeActions.SET_CURRENT_EPISODE_POSITION]: (
    slice,
    { episodeID, position }: { episodeID: ID; position: number },
  ) => inOpenEpisode(slice, episodeID, { played_duration: position }),

  ...queueChanges,

  [EpisodeActions.SET_FETCH_ALL_EPISODE_REVIEWS]: put('loadMoreReviewsVisible'),
  ...reviewPageChanges<EpisodesSlice>('GET_ALL_USER_LISTEN_RATING_REVIEWS', reviewKeys),
  ...reviewPageChanges<EpisodesSlice>(
    'GET_REVIEWS_FOR_EPISODE_PAGE',
    { lists: 'reviewsForEpisodesPage', loading: 'loadingReviewsForEpisodesPage' },
    defaults.reviewsForEpisodesPage,
  ),
  ...ownReviewChanges<EpisodesSlice>(
    {
      remove: EpisodeActions.DELETE_EPISODE_FEED_LISTEN_POST,
      edit: 'EDIT_EPISODE_REVIEW_ITEM_LOCAL',
    },
    reviewKeys,
    changeOwnReviews,
  ),
});
