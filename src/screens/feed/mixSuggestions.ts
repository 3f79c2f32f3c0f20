import type { RootState } from '@/core/store';

type Suggestions = Pick<
  RootState,
  | 'apiConnectionCount'
  | 'influencerUsersIDCache'
  | 'topFollowerUsersIDCache'
  | 'friendsOfFriendsUsersIDCache'
  | 'sonaveraTeamFollowersIDCache'
>;

const steps = 10;

/**
 * Picks the ids of up to ten people, alternating between influencers and the user's followers. When
 * those run out, friends of friends and the team's followers replace them. The stride through the
 * lists depends on the connection count, so the selection changes with each connection.
 *
 * The tests pin this formula, down to which id `pick` removes.
 */
export function mixSuggestions(lists: Suggestions): number[] {
  const stride = (lists.apiConnectionCount % 5) + 1;
  const friendsOfFriends = [...lists.friendsOfFriendsUsersIDCache];
  const teamFollowers = [...lists.sonaveraTeamFollowersIDCache];
  let promoted = [...lists.influencerUsersIDCache];
  let followers = [...lists.topFollowerUsersIDCache];

  /** May return undefined. Always removes the list's first id, whichever id it returns. */
  const pick = (ids: number[]) => {
    const id = ids[ids.length % stride];
    ids.shift();
    return id;
  };

  const chosen = new Set<number>();
  for (let step = 0; step < steps; ) {
    if (promoted.length === 0) promoted = friendsOfFriends;
    if (followers.length === 0) followers = teamFollowers;
    const id = (step % 2 === 0 ? pick(promoted) : undefined) ?? pick(followers);
    if (id !== undefined && chosen.has(id)) continue;
    if (id !== undefined) chosen.add(id);
    step++;
  }
  return [...chosen];
}
