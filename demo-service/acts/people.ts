import { type OwnCall, refuse } from '../answers/call.ts';
import { search } from '../answers/search.ts';
import { toggle, withIds } from '../collections.ts';
import { fullName } from '../world/people.ts';
import { canSeePerson, isFollowOf, type Relation, relationTo } from '../world/relations.ts';
import { removeNotifications } from '../world/removal.ts';
import type { Block, Person } from '../world/types.ts';
import { notify, pushFollowCounts, withdrawNotification } from './notifications.ts';

/** Finds a person, and refuses if they are suspended or either side blocks the other. */
export function findPerson({ world, me }: OwnCall, id: number): Person {
  const person = world.people.get(id);
  return person && canSeePerson(world, me.id, person) ? person : refuse('There is nobody here.');
}

/** Like `findPerson` for several ids, but skips people instead of refusing. */
export const findPeople = ({ world, me }: OwnCall, ids: number[]): Person[] =>
  withIds(world.people, ids).filter((person) => canSeePerson(world, me.id, person));

/** Everybody who is visible to the caller, including the caller. */
export const allVisiblePeople = ({ world, me }: OwnCall): Person[] =>
  [...world.people.values()].filter((person) => canSeePerson(world, me.id, person));

/** Searches by name or username. An email address matches only in full. */
export function searchPeople(call: OwnCall, term: string): Person[] {
  const people = allVisiblePeople(call);
  const owner = people.find(({ email }) => email.toLowerCase() === term.trim().toLowerCase());
  return owner ? [owner] : search(term, people, (person) => [person.username, fullName(person)]);
}

/** Follows a person, or sends a follow request if they are private. Returns the new relation. */
export function follow(call: OwnCall, personId: number): Relation {
  const { world, me } = call;
  const person = findPerson(call, personId);
  // Nobody answers a request from before the person went public.
  if (!person.isPrivate && relationTo(world, me.id, personId) === 'pending') {
    unfollow(call, personId);
  }
  const relation = relationTo(world, me.id, personId);
  if (relation !== 'not_following') return relation;

  const isAccepted = !person.isPrivate;
  world.follows.push({ followerId: me.id, followeeId: personId, isAccepted, at: Date.now() });
  if (!isAccepted) {
    notify(call, personId, 'follow_request');
    return 'pending';
  }
  if (!notify(call, personId, 'follow_alert')) pushFollowCounts(call, personId);
  return 'following';
}

/** Unfollows a person, or withdraws the follow request. */
export function unfollow(call: OwnCall, personId: number) {
  const { world, me } = call;
  const isYours = isFollowOf(me.id, personId);
  if (!world.follows.some(isYours)) return;
  world.follows = world.follows.filter((one) => !isYours(one));
  withdrawNotification(call, personId, 'follow_alert', me.id);
  withdrawNotification(call, personId, 'follow_request', me.id);
  pushFollowCounts(call, personId);
}

/** Accepts or declines a person's request to follow the caller. */
export function answerFollowRequest(call: OwnCall, personId: number, isAccepted: boolean) {
  const { world, me } = call;
  const isTheirs = isFollowOf(personId, me.id);
  const request = world.follows.find((one) => isTheirs(one) && !one.isAccepted);
  if (!request) refuse('Nobody asked to follow you under this name.');
  if (isAccepted) request.isAccepted = true;
  else world.follows = world.follows.filter((one) => one !== request);
  removeNotifications(
    world,
    ({ kind, senderId, receiverId }) =>
      kind === 'follow_request' && senderId === personId && receiverId === me.id,
  );
  pushFollowCounts(call, personId);
}

function setBlock({ world, me }: OwnCall, blockedId: number, isWanted: boolean) {
  const matches = (one: Block) => one.blockerId === me.id && one.blockedId === blockedId;
  toggle(world.blocks, matches, { blockerId: me.id, blockedId }, isWanted);
}

/** Blocks a person, and removes the follows in both directions. */
export function block(call: OwnCall, personId: number) {
  const { world, me } = call;
  if (personId === me.id || !world.people.has(personId)) refuse('There is nobody to block.');
  setBlock(call, personId, true);
  const ends = [isFollowOf(me.id, personId), isFollowOf(personId, me.id)];
  world.follows = world.follows.filter((one) => !ends.some((isOne) => isOne(one)));
  pushFollowCounts(call, personId);
}

export const unblock = (call: OwnCall, personId: number) => setBlock(call, personId, false);
