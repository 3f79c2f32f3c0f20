import { changeRows } from '@/core/records/changeRows';
import type { PostChange } from '@/server/ownPosts/knownPosts';
import { OWN_POST_ADDED, OWN_POST_CHANGED } from '@/server/ownPosts/postChanges';
import { GroupsActions } from '../groups/GroupsActions';
import { type FollowChange, followFlags } from '../user/followChange';
import type { UserDetails } from '../user/records';
import { USER_BLOCKED, USER_UNBLOCKED, UserActions } from '../user/UserActions';
import { FeedActions } from './FeedActions';
import { type FeedListLocation, feeds } from './feeds';
import type { NewFeedSlice } from './newFeedSlice';
import { withChange } from './ownPosts';
import { changePosts } from './postCopies';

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

function followChanged(
  slice: NewFeedSlice,
  { userID, ...status }: FollowChange,
): Partial<NewFeedSlice> {
  const flags = followFlags(status);
  const isTarget = ({ user_id }: UserDetails) => user_id === userID;
  const { following, not_following, all } = slice.likeUsersObject;
  return {
    ...(flags.is_following && fill(slice, 'feed_following')),
    ...changePosts(
      slice,
      ({ user_details: author }) => Boolean(author && isTarget(author)),
      ({ user_details: author }) => ({ user_details: author && { ...author, ...flags } }),
    ),
    likeUsersObject: [following, not_following, all].some((people) => people.some(isTarget))
      ? {
          following: changeRows(following, isTarget, flags),
          not_following: changeRows(not_following, isTarget, flags),
          all: changeRows(all, isTarget, flags),
        }
      : slice.likeUsersObject,
  };
}

const blockChanged = (slice: NewFeedSlice) =>
  outdate(slice, 'feed_following', 'feed_everyone', 'feed_groups');

/** How the feeds react to changes made on other pages to people, groups and the user's posts. */
export const changesElsewhere = {
  [UserActions.SET_UPDATE_FOLLOW_STATUS_USER_ID]: followChanged,
  [USER_BLOCKED]: blockChanged,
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
