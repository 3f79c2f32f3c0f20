import { sonaveraTeamUserIDs } from '@/core/constants/appInfo';
import { FOLLOW_FEED_ITEMS, followStatuses } from '@/core/constants/server';
import { injected } from '@/core/injected';
import { flag, partial, type Read, record } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { withFields } from '../caches/arrivals';
import { cachedRecord, changeRecord, putRecords } from '../caches/entityCaches';
import type { FollowStatus } from '../caches/entityRecords';
import { followCountFields } from '../caches/entityRecords';
import { putSlice } from '../caches/slices';
import { idPage, idsOrEmpty } from './answers';
import { command } from './command';
import { getFeedItemIDs } from './feed';
import { idListCommand } from './idLists';
import { getNotificationIDsList } from './notifications';
import {
  getFriendsOfSonaveraTeam,
  getFriendsofFriendsUserIDs,
  getPeopleFollowingYou,
  getPromotedUserIDs,
  updateSuggestedFriendsIDLists,
} from './suggestions';

/** Commands for follows and follow requests. */

export const followCounts = partial(followCountFields);

/** Updates the signed-in user's cached profile with the follow counts of a message. */
export function updateFollowCount({
  following_count,
  follower_count,
}: Read<typeof followCounts>): void {
  changeRecord('userProfileDataCache', getLoggedInUserId(), (own) =>
    withFields(own, { following_count, follower_count }),
  );
}

export function changeFollowStatusForUserIDArray(userIDs: number[], status: FollowStatus): void {
  const changed = userIDs.flatMap((id) => {
    const profile = cachedRecord('userProfileDataCache', id);
    if (!profile?.follow_data) return [];
    return { ...profile, follow_data: { ...profile.follow_data, following_status: status } };
  });
  if (changed.length > 0) putRecords('userProfileDataCache', changed);
}

/** Applies a follow change that the server has accepted, over either protocol. */
export function applyFollowStatus(userIDs: number[], status: FollowStatus): void {
  changeFollowStatusForUserIDArray(userIDs, status);
  injected.onFollow(userIDs, status);
}

export const followUsersWithIDs = command('follow_users_with_ids', {
  offlineAlert: true,
  fields: (userIDs: number[]) => ({ id_array: userIDs }),
  answer: record(
    {
      new_following_user_ids: idsOrEmpty,
      existing_following_user_ids: idsOrEmpty,
      new_notifying_user_ids: idsOrEmpty,
      existing_notifying_user_ids: idsOrEmpty,
    },
    followCountFields,
  ),
  onAnswer: (answer) => {
    const following = [...answer.new_following_user_ids, ...answer.existing_following_user_ids];
    // These users have private profiles and were sent a follow request.
    const asked = [...answer.new_notifying_user_ids, ...answer.existing_notifying_user_ids];

    updateFollowCount(answer);
    getFeedItemIDs(FOLLOW_FEED_ITEMS);
    applyFollowStatus(following, followStatuses.following);
    applyFollowStatus(asked, followStatuses.pending);
    updateSuggestedFriendsIDLists(following);
  },
});

/** Also withdraws a pending follow request. */
export const unfollowUserWithID = command('unfollow_user_with_id', {
  offlineAlert: true,
  fields: (userID: number) => ({ user_id: userID }),
  answer: partial({ ...followCountFields, is_influencer: flag, is_follower: flag }),
  onAnswer: (answer, userID) => {
    updateFollowCount(answer);
    getFeedItemIDs(FOLLOW_FEED_ITEMS);
    applyFollowStatus([userID], followStatuses.notFollowing);

    // The unfollowed user may be suggested again.
    if (answer.is_influencer) getPromotedUserIDs();
    if (answer.is_follower) getPeopleFollowingYou();
    getFriendsofFriendsUserIDs();
    getFriendsOfSonaveraTeam();
  },
});

export const getFollowProfileIDs = command('get_follow_profile_ids', {
  fields: (
    userID: number | undefined = getLoggedInUserId(),
    areFollowers?: boolean,
    isTopFive?: boolean,
    count: number | null = 10,
  ) => ({
    get_followers: areFollowers,
    user_id: userID,
    top_five: isTopFive,
    result_count: count,
  }),
  answer: idPage('follow_ids'),
  onAnswer: (answer, userID = getLoggedInUserId(), areFollowers, isTopFive) => {
    if (isTopFive || userID !== getLoggedInUserId()) return;
    const list = areFollowers ? 'followerUsersIDCache' : 'followingUsersIDCache';
    putSlice(list, answer.follow_ids);
  },
});

export const getFollowRequestUserIDsList = idListCommand(
  'get_follow_request_user_ids_list',
  'user_ids',
);

// Not used by the app yet.

export const acceptRejectUserFollow = command('accept_reject_user_follow', {
  offlineAlert: true,
  fields: (userID: number, isAccepted: boolean) => ({ user_id: userID, accepted: isAccepted }),
  answer: followCounts,
  onAnswer: (answer) => {
    updateFollowCount(answer);
    getFeedItemIDs(FOLLOW_FEED_ITEMS);
    getNotificationIDsList();
  },
});

/** Whether the user follows anyone outside the service's team. Also true if they follow nobody. */
export function userIsFollowingMoreThanSonaveraTeam(): boolean {
  const { followingUsersIDCache: following } = getState();
  return following.length === 0 || following.some((id) => !sonaveraTeamUserIDs.includes(id));
}
