import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { mentionsByPosition } from '@/core/text/mentions';
import * as AppManager from '@/services/AppManager';
import { setCurrentEpisodeRating } from '@/state/catalogue/EpisodeActionCreators';
import type { ListenerReview } from '@/state/catalogue/records';
import { deleteFeedItem } from '@/state/feed/FeedActionCreators';
import { showOwnStars } from '@/state/feed/rateEpisode';
import type { ReviewMode } from './reviewModes';

/** A review and the list in which it is rendered. */
export interface ShownReview {
  review: ListenerReview;
  mode: ReviewMode;
  navigation: NavigationHandle;
}

export function editReview({ review, mode, navigation }: ShownReview): void {
  const feedPostDetails = {
    id: review.feed_item_id,
    review_text: review.review_text,
    review_star_rating: review.review_stars,
    itemType: 'episode',
    episodeID: review.episode_id,
    tagged_user_data: mentionsByPosition(review.tagged_users),
  };
  AppManager.gotoPage(
    navigablePages.EditFeedPage,
    { feedPostDetails, feedLocation: mode },
    false,
    navigation,
  );
}

/** Optimistically removes the review and its rating. Both are restored if the request fails. */
export async function removeReview({ review, mode }: ShownReview, onRemoved?: () => void) {
  const { feed_item_id, episode_id, review_stars = 0 } = review;
  // In the episode modes, the episode's own review list keeps the rating up to date.
  const ratedID = mode === 'podcast' && review_stars > 0 ? episode_id : undefined;

  if (ratedID) dispatch(setCurrentEpisodeRating(ratedID, 0));
  const reply = await dispatch(deleteFeedItem(feed_item_id, onRemoved));
  if (!ratedID) return;
  if (reply.ok) showOwnStars(ratedID, 0);
  else dispatch(setCurrentEpisodeRating(ratedID, review_stars));
}
