import type { RootState } from '@/core/store';

const listNames = [
  'influencerUsersIDCache',
  'topFollowerUsersIDCache',
  'friendsOfFriendsUsersIDCache',
  'sonaveraTeamFollowersIDCache',
] as const;

type Suggestions = Pick<RootState, 'apiConnectionCount' | (typeof listNames)[number]>;

export const hasNoSuggestions = (lists: Suggestions): boolean =>
  listNames.every((name) => lists[name].length === 0);

const steps = 10;

/**
 * The ids of up to ten people: in turn an influencer and somebody who follows the user, each kind with
 * its reserve. Every connection has its own stride through the lists, and so its own choice.
 */
export function mixSuggestions(lists: Suggestions): number[] {
  const stride = (lists.apiConnectionCount % 5) + 1;
  const friendsOfFriends = [...lists.friendsOfFriendsUsersIDCache];
  const teamFollowers = [...lists.sonaveraTeamFollowersIDCache];
  let promoted = [...lists.influencerUsersIDCache];
  let followers = [...lists.topFollowerUsersIDCache];

  /** May draw nobody; the list loses its first in any case. */
  const draw = (ids: number[]) => {
    const id = ids[ids.length % stride];
    ids.shift();
    return id;
  };

  const chosen = new Set<number>();
  for (let step = 0; step < steps; ) {
    if (promoted.length === 0) promoted = friendsOfFriends;
    if (followers.length === 0) followers = teamFollowers;
    const id = (step % 2 === 0 ? draw(promoted) : undefined) ?? draw(followers);
    if (id !== undefined && chosen.has(id)) continue;
    if (id !== undefined) chosen.add(id);
    step++;
  }
  return [...chosen];
}
