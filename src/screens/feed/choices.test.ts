import '@/testing/phone';
import type { NativeScrollEvent } from 'react-native';
import { phone } from '@/testing/phone';
import { postsForFling } from './flingPrefetch';
import { mixSuggestions } from './mixSuggestions';

const from = (first: number, count: number) => Array.from({ length: count }, (_, at) => first + at);

test.each([
  [0, from(11, 4), [21, 22], [31], from(41, 3), [11, 21, 12, 22, 13, 41, 14, 42, 31, 43]],
  [7, from(11, 4), [21, 22], [31], from(41, 3), [12, 41]],
  [1, from(101, 12), from(201, 12), [], [], [101, 201, 103, 203, 105, 205, 107, 207, 109, 209]],
  [0, [], [], [31, 32], [41, 42], [31, 41, 32, 42]],
  [4, from(1, 6), from(7, 6), [], [], [2, 8]],
  [0, [1, 2], [1, 3], [], [], [1, 3, 2]],
])('connection %i mixes its own people', (connection, promoted, followers, friends, team, ids) => {
  const lists = {
    apiConnectionCount: connection,
    influencerUsersIDCache: promoted,
    topFollowerUsersIDCache: followers,
    friendsOfFriendsUsersIDCache: friends,
    sonaveraTeamFollowersIDCache: team,
  };
  expect(mixSuggestions(lists)).toEqual(ids);
});

test.each([
  ['android', -4.5, 200, 300, 0],
  ['android', -4.6, 200, 300, 10],
  ['android', -8, 200, 400, 16],
  ['android', -9, 200, 400, 9],
  ['android', -9, 199, 400, 0],
  ['android', -9, 150, 300, 0],
  ['android', 9, 200, 300, 0],
  ['ios', 1.4, 1200, 2000, 0],
  ['ios', 1.5, 1200, 2000, 8],
  ['ios', 3, 1199, 2000, 0],
  ['ios', 3, 1000, 1200, 0],
] as const)('on %s a throw at %d to %i of %i asks for %i', (system, velocity, y, height, count) => {
  phone.system = system;
  const event = {
    velocity: { y: velocity },
    contentSize: { height },
    [system === 'ios' ? 'targetContentOffset' : 'contentOffset']: { y },
  };
  expect(postsForFling(event as unknown as NativeScrollEvent)).toBe(count);
});
