import type { ID } from '@/core/records/ids';
import type { RootState } from '@/core/store';
import type { Slot } from '@/core/store/slots';
import {
  getAllUserListenRatingReviews,
  getReviewsForEpisodePage,
} from '@/state/catalogue/EpisodeActionCreators';
import { getAllPodcastUserListenRatingReviews } from '@/state/catalogue/PodcastActionCreators';
import type { ReviewLists } from '@/state/catalogue/records';
import type { PageLoader } from '@/state/catalogue/reviewPages';
import { episodeListenersSlot, episodeSlot, showListenersSlot } from '@/state/slots';

/** Which review list is shown. The post editor receives the same values as its `feedLocation`. */
export type ReviewMode = 'episode' | 'podcast' | 'episode_page';

interface ReviewSource {
  slot: Slot;
  listsIn: (state: RootState) => Partial<ReviewLists>;
  isLoadingIn: (state: RootState) => boolean;
  load: (itemID: ID, offset: number, isNextPage: boolean) => PageLoader;
}

/** The selectors and actions for each mode's reviews in the store. */
export const reviewModes: Record<ReviewMode, ReviewSource> = {
  episode: {
    slot: episodeListenersSlot,
    listsIn: ({ episodes }) => episodes.episodeRatingAndReviews,
    isLoadingIn: ({ episodes }) => episodes.episodeRatingAndReviewsLoading,
    load: getAllUserListenRatingReviews,
  },
  podcast: {
    slot: showListenersSlot,
    listsIn: ({ podcasts }) => podcasts.podcastEpisodeRatingAndReviews,
    isLoadingIn: ({ podcasts }) => podcasts.podcastEpisodeRatingAndReviewsLoading,
    load: getAllPodcastUserListenRatingReviews,
  },
  episode_page: {
    slot: episodeSlot,
    listsIn: ({ episodes }) => episodes.reviewsForEpisodesPage,
    isLoadingIn: ({ episodes }) => episodes.loadingReviewsForEpisodesPage,
    load: getReviewsForEpisodePage,
  },
};
