import { feedLocations, homePageTabs, navigablePages } from '@/core/constants/places';
import { followStatuses, reportContentTypes } from '@/core/constants/server';
import type { Menu } from '@/core/dialogs/showMenu';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { isRefusal, type RequestResult } from '@/core/requests/RequestResult';
import { type DeferredAction, dispatch } from '@/core/store';
import { mentionsByPosition } from '@/core/text/mentions';
import * as AppManager from '@/services/AppManager';
import { outdatePosts } from '@/state/feed/changesElsewhere';
import {
  deleteFeedItem,
  deleteGroupPostByAdmin,
  pinUnpinFeedItem,
  removeUserFromGroup,
  setFeedItemPrivacy,
} from '@/state/feed/FeedActionCreators';
import { showOwnStars } from '@/state/feed/rateEpisode';
import type { FeedItem } from '@/state/feed/records';
import { checkGroup, getGroupDetails } from '@/state/groups/GroupsActionCreators';
import { episodeOf, type ShownPost, starsOf } from '../post';
import { sharingOf } from './sharingOf';
import type { Author } from './useAuthor';

type Entry = Menu[number];

/**
 * A post's menu entries. Empty for another member's group post, unless the user is a group admin.
 */
export function menuOf(shown: ShownPost, author: Author): Menu {
  const { post, navigation } = shown;
  const { group_id: groupID, is_group_admin } = post;
  const userID = author.person.user_id;
  const sharing = sharingOf(post);
  const share = sharing ? [{ text: 'Share', action: sharing.shareLink }] : [];
  const pin = groupID !== null && is_group_admin ? [pinEntry(post, groupID)] : [];
  const ofAuthor = (...entries: Menu) => (author.isKnown ? entries : []);

  if (post.is_own_feed_item) {
    return [
      { text: 'Edit post', action: () => editPost(shown) },
      { text: 'Remove post', action: () => removeOwnPost(shown) },
      hideEntry(post),
      ...share,
      ...pin,
    ];
  }
  if (groupID === null) {
    const reported = { userID, itemType: reportContentTypes.user, itemID: userID };
    const report = () =>
      AppManager.gotoPage(navigablePages.reportUser, reported, false, navigation);
    const follow = author.status === followStatuses.notFollowing ? 'Follow' : 'Unfollow';
    return [
      ...ofAuthor(
        { text: 'Report', action: report },
        { text: follow, action: author.toggleFollow },
      ),
      ...share,
    ];
  }
  if (!is_group_admin) return [];
  return [
    { text: 'Remove post', action: () => removeAsAdmin(shown, groupID) },
    ...ofAuthor({ text: 'Remove member', action: () => removeMember(groupID, userID) }),
    ...pin,
  ];
}

export const hideEntry = ({
  feed_item_id,
  is_hidden,
}: Pick<FeedItem, 'feed_item_id' | 'is_hidden'>): Entry => ({
  text: `${is_hidden ? 'Unhide' : 'Hide'} from others`,
  action: () => dispatch(setFeedItemPrivacy(feed_item_id, !is_hidden)),
});

/** After a refusal the group is loaded anew, because the user may no longer be an admin. */
async function actAsAdmin(
  groupID: number,
  action: DeferredAction<Promise<RequestResult>>,
): Promise<void> {
  const result = await dispatch(action);
  if (isRefusal(result)) dispatch(checkGroup(groupID));
}

const pinEntry = ({ feed_item_id, is_pinned_feed_item }: FeedItem, groupID: number): Entry => ({
  text: is_pinned_feed_item ? 'Unpin Post' : 'Pin post',
  action: () => actAsAdmin(groupID, pinUnpinFeedItem(groupID, feed_item_id, !is_pinned_feed_item)),
});

export function editPost({ post, feedLocation, navigation }: ShownPost): void {
  const episode = episodeOf(post);
  const feedPostDetails = {
    id: post.feed_item_id,
    review_text: post.review_text ?? '',
    tagged_user_data: mentionsByPosition(post.tagged_users),
    itemType: episode ? post.linked_entity_type : '',
    review_star_rating: starsOf(post),
    // A group's post has stars of its own.
    episodeID: post.group_id === null ? episode?.episode_id : null,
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

function removeOwnPost(shown: ShownPost): void {
  const { post } = shown;
  const episodeID = episodeOf(post)?.episode_id;
  // Deleting a rated post also clears the user's rating of the episode. Ratings in group posts
  // don't count as the user's rating.
  const forgetStars = () => {
    const hasStars = starsOf(post) > 0 && post.group_id === null;
    if (episodeID && hasStars) showOwnStars(episodeID, 0);
  };
  dispatch(deleteFeedItem(post.feed_item_id, forgetStars));
  leaveOwnPage(shown);
}

function removeAsAdmin(shown: ShownPost, groupID: number): void {
  actAsAdmin(groupID, deleteGroupPostByAdmin(shown.post.feed_item_id));
  leaveOwnPage(shown);
}

function removeMember(groupID: number, userID: number): void {
  const reloadGroup = () => {
    dispatch(getGroupDetails(groupID));
    dispatch(outdatePosts('particular_group', groupID));
  };
  actAsAdmin(groupID, removeUserFromGroup(groupID, userID, reloadGroup));
}
