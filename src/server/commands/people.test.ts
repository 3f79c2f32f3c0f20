import '@/testing/phone';
import { RecordMap } from '@/core/records/RecordMap';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { cachedRecord } from '../caches/entityCaches';
import type { FollowStatus } from '../caches/entityRecords';
import { blockUnblockUserWithUserID } from './blocks';
import { followUsersWithIDs, getFollowProfileIDs, unfollowUserWithID } from './people';
import { removeSuggestedUserWithUserID } from './suggestions';

const dana = 7;
const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => from + index);

const person = (id: number, following_status: FollowStatus = 'not_following') => ({
  id,
  follow_data: { following_status },
});

const statusOf = (id: number) =>
  cachedRecord('userProfileDataCache', id)?.follow_data?.following_status;

beforeEach(() => {
  resetPhone();
  resetStore();
});

async function joinWith(slices: Parameters<typeof putSlices>[0]) {
  const socket = await joinNetwork();
  putSlices(slices);
  return socket;
}

test('a follow gets the status that the server returns: following or pending', async () => {
  const socket = await joinWith({
    userProfileDataCache: RecordMap.of([
      { id: dana, following_count: 3, follower_count: 5 },
      ...range(20, 23).map((id) => person(id)),
    ]),
    influencerUsersIDCache: [20],
    topFollowerUsersIDCache: range(40, 45),
    friendsOfFriendsUsersIDCache: range(20, 30),
    sonaveraTeamFollowersIDCache: range(21, 30),
  });
  followUsersWithIDs([20, 21, 22, 23]);
  expect(statusOf(20)).toBe('not_following');

  socket.answer('follow_users_with_ids', {
    following_count: 4,
    new_following_user_ids: [20],
    existing_notifying_user_ids: [21],
  });
  expect([20, 21, 22].map(statusOf)).toEqual(['following', 'pending', 'not_following']);
  expect(cachedRecord('userProfileDataCache', dana)).toMatchObject({
    following_count: 4,
    follower_count: 5,
  });
  // A list isn't reloaded if it still has ten suggestions, or if nobody was removed from it.
  expect(getState().influencerUsersIDCache).toEqual([]);
  expect(getState().friendsOfFriendsUsersIDCache).toEqual(range(21, 30));
  expect(socket.commands()).toEqual(['follow_users_with_ids', 'get_feed_ids']);

  followUsersWithIDs([21]);
  socket.answer('follow_users_with_ids', { existing_following_user_ids: [21] });
  expect(socket.commands().slice(3)).toEqual([
    'get_feed_ids',
    'get_fof_user_ids',
    'get_friends_of_sonavera_team',
  ]);
  socket.answer('get_fof_user_ids', { user_ids: [50] });
  expect(getState().friendsOfFriendsUsersIDCache).toEqual([50]);
});

test('who is unfollowed may be suggested again', async () => {
  const socket = await joinWith({
    userProfileDataCache: RecordMap.of([person(20, 'following')]),
  });
  unfollowUserWithID(20);
  socket.answer('unfollow_user_with_id', { is_influencer: true });
  expect(statusOf(20)).toBe('not_following');
  expect(socket.commands().slice(1)).toEqual([
    'get_feed_ids',
    'get_promoted_user_ids',
    'get_fof_user_ids',
    'get_friends_of_sonavera_team',
  ]);
});

test.each([
  ['an error', { message_id: 0 }],
  ['no success', { success: false }],
])('%s changes nobody, and the caller hears of it', async (_, refusal) => {
  const socket = await joinWith({
    userProfileDataCache: RecordMap.of([person(20, 'following')]),
  });
  const outcomes = [unfollowUserWithID.ask(20), blockUnblockUserWithUserID(20)];
  socket.answer('unfollow_user_with_id', refusal);
  socket.answer('block_user_with_user_id', refusal);

  const refused = { ok: false, message: '' };
  expect(await Promise.all(outcomes)).toEqual([refused, refused]);
  expect(statusOf(20)).toBe('following');
  expect(socket.commands()).toEqual(['unfollow_user_with_id', 'block_user_with_user_id']);
});

test('only the own whole lists of followers and followed are kept', async () => {
  const socket = await joinWith({});
  const ask = (...args: Parameters<typeof getFollowProfileIDs>) => {
    getFollowProfileIDs(...args);
    socket.answer('get_follow_profile_ids', { follow_ids: [args.length] });
  };
  ask();
  ask(undefined, true);
  ask(20, true, false);
  ask(dana, true, true, 5);

  expect(getState().followingUsersIDCache).toEqual([0]);
  expect(getState().followerUsersIDCache).toEqual([2]);
  expect(socket.sent[0]).toMatchObject({ user_id: dana, result_count: 10 });
});

test('a dismissed suggestion leaves the lists once the server has accepted', async () => {
  const socket = await joinWith({ influencerUsersIDCache: [20, 21] });
  removeSuggestedUserWithUserID(21);
  expect(getState().influencerUsersIDCache).toEqual([20, 21]);
  socket.answer('remove_suggested_user_with_user_id');
  expect(getState().influencerUsersIDCache).toEqual([20]);
});
