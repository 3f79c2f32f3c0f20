import { feedLocations, homePageTabs, navigablePages } from '@/core/constants/places';
import { reportContentTypes } from '@/core/constants/server';
import type { NavigationHandle } from '@/core/navigation';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { dispatch } from '@/core/store';
import { mentionsByPosition } from '@/core/text/mentions';
import * as AppManager from '@/services/AppManager';
import { setCurrentEpisodeRating } from '@/state/catalogue/EpisodeActionCreators';
import {
  deleteFeedItem,
  deleteGroupPostByAdmin,
  removeUserFromGroup,
  setRefreshTrigger,
} from '@/state/feed/FeedActionCreators';
import { getGroupDetails } from '@/state/groups/GroupsActionCreators';
import { episodeOf, type ShownPost, starsOf } from '../post';

export function editPost({ post, feedLocation, navigation }: ShownPost): void {
  const episode = episodeOf(post);
  const feedPostDetails = {
    id: post.feed_item_id,
    review_text: post.review_text ?? '',
    tagged_user_data: mentionsByPosition(post.tagged_users),
    itemType: episode ? post.linked_entity_type : '',
    review_star_rating: starsOf(post),
    episodeID: episode?.episode_id ?? null,
  };
  AppManager.gotoPage(
    navigablePages.EditFeedPage,
    { feedPostDetails, feedLocation },
    false,
    navigation,
  );
}

/**
 * The single-post page is empty once its post is removed. Returns to the Alerts tab, from which
 * that page is usually opened.
 */
function leaveOwnPage({ feedLocation, navigation }: ShownPost): void {
  if (feedLocation !== feedLocations.FEED_SINGLE_POST) return;
  showHomeTab(navigation, homePageTabs.notifications);
}

export function removeOwnPost(shown: ShownPost): void {
  const { post } = shown;
  const episodeID = episodeOf(post)?.episode_id;
  // Deleting a rated post also clears the user's rating of the episode. Ratings in group posts
  // don't count as the user's rating.
  const forgetStars = () => {
    const hasStars = starsOf(post) > 0 && post.group_id === null;
    if (episodeID && hasStars) dispatch(setCurrentEpisodeRating(episodeID, 0));
  };
  dispatch(deleteFeedItem(post.feed_item_id, forgetStars));
  leaveOwnPage(shown);
}

export function removeAsAdmin(shown: ShownPost): void {
  dispatch(deleteGroupPostByAdmin(shown.post.feed_item_id, shown.feedLocation));
  leaveOwnPage(shown);
}

export function removeMember(groupID: number, userID: number): void {
  const reloadGroup = () => {
    dispatch(getGroupDetails(groupID));
    dispatch(setRefreshTrigger(true, feedLocations.FEED_PARTICULAR_GROUP));
  };
  dispatch(removeUserFromGroup(groupID, userID, reloadGroup));
}

export function reportAuthor(userID: number, navigation: NavigationHandle): void {
  const reported = { userID, itemType: reportContentTypes.user, itemID: userID };
  AppManager.gotoPage(navigablePages.reportUser, reported, false, navigation);
}
