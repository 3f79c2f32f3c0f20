import { type OwnCall, refuse } from '../answers/call.ts';
import { search } from '../answers/search.ts';
import { toggle, withIds } from '../collections.ts';
import { fullName } from '../world/people.ts';
import { canMeet, isFollowOf, type Relation, relationTo } from '../world/relations.ts';
import { removeNotifications } from '../world/removal.ts';
import type { Block, Person } from '../world/types.ts';
import { notify, tellFollowCounts, withdraw } from './notifications.ts';

/** Somebody whom you can meet: not suspended, and neither of you blocks the other. */
export function findPerson({ world, me }: OwnCall, id: number): Person {
  const person = world.people.get(id);
  return person && canMeet(world, me.id, person) ? person : refuse('There is nobody here.');
}

/** Those of some people whom you can meet. */
export const findPeople = ({ world, me }: OwnCall, ids: number[]): Person[] =>
  withIds(world.people, ids).filter((person) => canMeet(world, me.id, person));

/** Everybody whom you can meet, yourself included. */
export const peopleToMeet = ({ world, me }: OwnCall): Person[] =>
  [...world.people.values()].filter((person) => canMeet(world, me.id, person));

/** People by name or username; by e-mail address only when it is the whole. */
export function searchPeople(call: OwnCall, term: string): Person[] {
  const people = peopleToMeet(call);
  const owner = people.find(({ email }) => email.toLowerCase() === term.trim().toLowerCase());
  return owner ? [owner] : search(term, people, (person) => [person.username, fullName(person)]);
}

/** Follows somebody, or asks to when they are private. Returns what they are to you now. */
export function follow(call: OwnCall, personId: number): Relation {
  const { world, me } = call;
  const person = findPerson(call, personId);
  const relation = relationTo(world, me.id, personId);
  if (relation !== 'not_following') return relation;

  const isAccepted = !person.isPrivate;
  world.follows.push({ followerId: me.id, followeeId: personId, isAccepted, at: Date.now() });
  if (!isAccepted) {
    notify(call, personId, 'follow_request');
    return 'pending';
  }
  if (!notify(call, personId, 'follow_alert')) tellFollowCounts(call, personId);
  return 'following';
}

/** Ends following somebody, or takes back asking to. */
export function unfollow(call: OwnCall, personId: number) {
  const { world, me } = call;
  const isYours = isFollowOf(me.id, personId);
  if (!world.follows.some(isYours)) return;
  world.follows = world.follows.filter((one) => !isYours(one));
  withdraw(call, personId, 'follow_alert', me.id);
  withdraw(call, personId, 'follow_request', me.id);
  tellFollowCounts(call, personId);
}

/** Lets somebody follow you who asked to, or doesn't. */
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
  tellFollowCounts(call, personId);
}

function setBlock({ world, me }: OwnCall, blockedId: number, isWanted: boolean) {
  const isIt = (one: Block) => one.blockerId === me.id && one.blockedId === blockedId;
  toggle(world.blocks, isIt, { blockerId: me.id, blockedId }, isWanted);
}

/** Blocks somebody, upon which neither follows the other any more. */
export function block(call: OwnCall, personId: number) {
  const { world, me } = call;
  if (personId === me.id || !world.people.has(personId)) refuse('There is nobody to block.');
  setBlock(call, personId, true);
  const ends = [isFollowOf(me.id, personId), isFollowOf(personId, me.id)];
  world.follows = world.follows.filter((one) => !ends.some((isOne) => isOne(one)));
  tellFollowCounts(call, personId);
}

export const unblock = (call: OwnCall, personId: number) => setBlock(call, personId, false);
