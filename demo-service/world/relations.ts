import { idOf, latestFirst, mostFirst, tally } from '../collections.ts';
import type { Follow, Person, World } from './types.ts';
import { isEitherBlocked } from './visibility.ts';

/** One person's relation to another, with the values used on the wire. */
export type Relation = 'own_profile' | 'following' | 'pending' | 'not_following';

/** Matches the follow from one person to another, accepted or pending. */
export const isFollowOf = (followerId: number, followeeId: number) => (follow: Follow) =>
  follow.followerId === followerId && follow.followeeId === followeeId;

export function relationTo({ follows }: World, personId: number, otherId: number): Relation {
  if (personId === otherId) return 'own_profile';
  const follow = follows.find(isFollowOf(personId, otherId));
  if (!follow) return 'not_following';
  return follow.isAccepted ? 'following' : 'pending';
}

/** The people whom a person follows, latest first. */
export const followeeIds = ({ follows }: World, personId: number): number[] =>
  latestFirst(
    follows.filter(({ followerId, isAccepted }) => isAccepted && followerId === personId),
  ).map(({ followeeId }) => followeeId);

/** A person's followers, latest first; with `accepted` false, the pending requesters. */
export const followerIds = ({ follows }: World, personId: number, accepted = true): number[] =>
  latestFirst(
    follows.filter(
      ({ followeeId, isAccepted }) => isAccepted === accepted && followeeId === personId,
    ),
  ).map(({ followerId }) => followerId);

/** Whether `other` is visible to a person: not suspended, and neither blocks the other. */
export const canSeePerson = (world: World, personId: number, other: Person | undefined) =>
  other !== undefined && !other.isSuspended && !isEitherBlocked(world, personId, other.id);

/**
 * Filters follow suggestions: drops people already followed, requested, dismissed or not visible.
 */
export function suggested(
  world: World,
  { id, unwantedIds }: Person,
  candidateIds: number[],
): number[] {
  return [...new Set(candidateIds)].filter(
    (candidateId) =>
      relationTo(world, id, candidateId) === 'not_following' &&
      !unwantedIds.includes(candidateId) &&
      canSeePerson(world, id, world.people.get(candidateId)),
  );
}

/** A person's followers whom they don't follow back. */
export const followersToFollow = (world: World, person: Person) =>
  suggested(world, person, followerIds(world, person.id));

/** The follow suggestions among all people who match `isWanted`. */
export const suggestedWho = (
  world: World,
  person: Person,
  isWanted: (candidate: Person) => boolean,
) => suggested(world, person, [...world.people.values()].filter(isWanted).map(idOf));

export const promotedPeople = (world: World, person: Person) =>
  suggestedWho(world, person, ({ isPromoted }) => isPromoted);

/**
 * Follow suggestions from the followees of `friendIds`, those with the most such followers first.
 */
export function friendsOf(world: World, person: Person, friendIds: number[]): number[] {
  const followed = friendIds.flatMap((friendId) => followeeIds(world, friendId));
  return suggested(world, person, mostFirst(new Set(followed), tally(followed)));
}
