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
