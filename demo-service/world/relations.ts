import { idOf, latestFirst, mostFirst, tally } from '../collections.ts';
import type { Follow, Person, World } from './types.ts';
import { areApart } from './visibility.ts';

/** What somebody is to a person, as records call it. */
export type Relation = 'own_profile' | 'following' | 'pending' | 'not_following';

/** Picks out the follow of one person by another, accepted or not. */
export const isFollowOf = (followerId: number, followeeId: number) => (follow: Follow) =>
  follow.followerId === followerId && follow.followeeId === followeeId;

export function relationTo({ follows }: World, personId: number, otherId: number): Relation {
  if (personId === otherId) return 'own_profile';
  const follow = follows.find(isFollowOf(personId, otherId));
  if (!follow) return 'not_following';
  return follow.isAccepted ? 'following' : 'pending';
}

/** Whom a person follows, latest first. */
export const followeeIds = ({ follows }: World, personId: number): number[] =>
  latestFirst(
    follows.filter(({ followerId, isAccepted }) => isAccepted && followerId === personId),
  ).map(({ followeeId }) => followeeId);

/** Who follows a person, latest first; or who asks to, when they haven't been accepted. */
export const followerIds = ({ follows }: World, personId: number, accepted = true): number[] =>
  latestFirst(
    follows.filter(
      ({ followeeId, isAccepted }) => isAccepted === accepted && followeeId === personId,
    ),
  ).map(({ followerId }) => followerId);

/** Whether a person may meet another: that one isn't suspended, and neither blocks the other. */
export const canMeet = (world: World, personId: number, other: Person | undefined) =>
  other !== undefined && !other.isSuspended && !areApart(world, personId, other.id);

/** The people that somebody may be shown to follow: no one whom they follow, block or waved away. */
export function suggested(
  world: World,
  { id, unwantedIds }: Person,
  candidateIds: number[],
): number[] {
  return [...new Set(candidateIds)].filter(
    (candidateId) =>
      relationTo(world, id, candidateId) === 'not_following' &&
      !unwantedIds.includes(candidateId) &&
      canMeet(world, id, world.people.get(candidateId)),
  );
}

/** Those who follow a person, who doesn't follow them back. */
export const followersToFollow = (world: World, person: Person) =>
  suggested(world, person, followerIds(world, person.id));

/** Everybody of some kind who may be shown to a person to follow. */
export const suggestedWho = (
  world: World,
  person: Person,
  isWanted: (candidate: Person) => boolean,
) => suggested(world, person, [...world.people.values()].filter(isWanted).map(idOf));

export const promotedPeople = (world: World, person: Person) =>
  suggestedWho(world, person, ({ isPromoted }) => isPromoted);

/** Whom the given people follow, those first whom most of them do. */
export function friendsOf(world: World, person: Person, friendIds: number[]): number[] {
  const followed = friendIds.flatMap((friendId) => followeeIds(world, friendId));
  return suggested(world, person, mostFirst(new Set(followed), tally(followed)));
}
