import { changeRows } from '@/core/records/changeRows';
import { withFields } from '@/server/caches/arrivals';
import type { PostChange } from '@/server/ownPosts/knownPosts';
import { OWN_POST_ADDED, OWN_POST_CHANGED } from '@/server/ownPosts/postRequests';
import { GroupsActions } from '../groups/GroupsActions';
import { feedSlots } from '../slots';
import type { FollowAnnouncement } from '../user/records';
import { USER_BLOCKED, USER_UNBLOCKED, UserActions } from '../user/UserActions';
import { FeedActions } from './FeedActions';
import { type FeedListLocation, feeds } from './feeds';
import type { NewFeedSlice } from './newFeedSlice';
import { changePosts } from './postCopies';
import type { FeedItem } from './records';

/** Marks feeds to be reloaded when they are next visible. */
const outdate = ({ feedVersions }: NewFeedSlice, ...locations: FeedListLocation[]) => ({
  feedVersions: {
    ...feedVersions,
    ...Object.fromEntries(locations.map((location) => [location, { isOutdated: true }])),
  },
});

/** Marks a feed as outdated if it is empty, so that its hint goes once the user has followed it. */
const fill = (slice: NewFeedSlice, location: FeedListLocation) =>
  slice[feeds[location].list].length === 0 ? outdate(slice, location) : {};

/**
 * Takes the posts of somebody whom the user has unfollowed out of "Following", or puts them back.
 * The list renders them as empty rows, so that what is being read stays where it is. A feed without
 * any posts is reloaded.
 */
function followChanged(slice: NewFeedSlice, { userID, followStatus }: FollowAnnouncement) {
  const isTheirs = ({ user_details }: FeedItem) => user_details?.user_id === userID;
  const posts = changeRows(slice.followingFeedItems, isTheirs, { isUnfollowed: !followStatus });
  return posts.every(({ isUnfollowed }) => isUnfollowed)
    ? outdate(slice, 'feed_following')
    : { followingFeedItems: posts };
}

const blockChanged = (slice: NewFeedSlice) =>
  outdate(slice, 'feed_following', 'feed_everyone', 'feed_groups');

const withChange = (post: FeedItem, { text, mentions, stars, isHidden }: PostChange) =>
  withFields(post, {
    review_text: text,
    tagged_users: mentions,
    is_hidden: isHidden,
    linked_entity_data: stars === undefined ? undefined : { user_episode_rating: stars },
  } as Partial<FeedItem>);

const POSTS_OUTDATED = 'POSTS_OUTDATED';

/** Marks the posts of a person or a group to be reloaded, if a page shows them. */
export const outdatePosts = (location: 'particular_user' | 'particular_group', ownerID: number) =>
  feedSlots[location].to(ownerID, { type: POSTS_OUTDATED, payload: location });

/** How the feeds react to changes made on other pages to people, groups and the user's posts. */
export const changesElsewhere = {
  [UserActions.SET_UPDATE_FOLLOW_STATUS_USER_ID]: followChanged,
  [POSTS_OUTDATED]: (slice: NewFeedSlice, location: FeedListLocation) => outdate(slice, location),
  [USER_BLOCKED]: (slice: NewFeedSlice, userID: number) => ({
    ...blockChanged(slice),
    ...(slice.singleFeedItemObject?.user_details?.user_id === userID && {
      singleFeedItemObject: null,
    }),
  }),
  [USER_UNBLOCKED]: blockChanged,
  [GroupsActions.JOIN_A_GROUP_PUBLIC_SUCCESS]: (slice: NewFeedSlice) => fill(slice, 'feed_groups'),
  [FeedActions.CREATE_FEED_ITEM_SUCCESS]: (slice: NewFeedSlice) => fill(slice, 'feed_groups'),
  [OWN_POST_ADDED]: (slice: NewFeedSlice) => outdate(slice, 'profile_feed'),
  [OWN_POST_CHANGED]: (slice: NewFeedSlice, change: PostChange) =>
    changePosts(
      slice,
      ({ feed_item_id }) => feed_item_id === change.id,
      (post) => withChange(post, change),
    ),
  [GroupsActions.DELETE_GROUP_SUCCESS]: (slice: NewFeedSlice) => outdate(slice, 'feed_groups'),
  [GroupsActions.LEAVE_GROUP_SUCCESS]: (slice: NewFeedSlice) => outdate(slice, 'feed_groups'),
};
