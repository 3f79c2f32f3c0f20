import type { ID } from '@/core/records';
import type { RootState } from '@/core/store';
import {
  clearRatingsAndReviewsList,
  deleteEpisodeFeedListenPost,
  getAllUserListenRatingReviews,
  getReviewsForEpisodePage,
} from '@/state/catalogue/EpisodeActionCreators';
import {
  clearPodcastRatingsAndReviewsList,
  deletePodcastEpisodeFeedListenPost,
  getAllPodcastUserListenRatingReviews,
} from '@/state/catalogue/PodcastActionCreators';
import type { ReviewLists } from '@/state/catalogue/records';
import type { PageLoader } from '@/state/catalogue/reviewPages';

/** Whose listeners a list shows, and where. The editor of a post knows its opener by these names. */
export type ReviewMode = 'episode' | 'podcast' | 'episode_page';

interface Place {
  listsIn: (state: RootState) => Partial<ReviewLists>;
  isLoadingIn: (state: RootState) => boolean;
  load: (itemID: ID, offset: number, isFurther: boolean) => PageLoader;
  takeOut: typeof deleteEpisodeFeedListenPost;
  /** With it, the list holds its reviews only while its page is in view. */
  clear?: typeof clearRatingsAndReviewsList;
}

/** Where each mode keeps its reviews in the store. */
export const reviewModes: Record<ReviewMode, Place> = {
  episode: {
    listsIn: ({ episodes }) => episodes.episodeRatingAndReviews,
    isLoadingIn: ({ episodes }) => episodes.episodeRatingAndReviewsLoading,
    load: getAllUserListenRatingReviews,
    takeOut: deleteEpisodeFeedListenPost,
    clear: clearRatingsAndReviewsList,
  },
  podcast: {
    listsIn: ({ podcasts }) => podcasts.podcastEpisodeRatingAndReviews,
    isLoadingIn: ({ podcasts }) => podcasts.podcastEpisodeRatingAndReviewsLoading,
    load: getAllPodcastUserListenRatingReviews,
    takeOut: deletePodcastEpisodeFeedListenPost,
    clear: clearPodcastRatingsAndReviewsList,
  },
  episode_page: {
    listsIn: ({ episodes }) => episodes.reviewsForEpisodesPage,
    isLoadingIn: ({ episodes }) => episodes.loadingReviewsForEpisodesPage,
    load: getReviewsForEpisodePage,
    takeOut: deleteEpisodeFeedListenPost,
  },
};
