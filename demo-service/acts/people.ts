import { type OwnCall, refuse } from '../answers/call.ts';
import { search } from '../answers/search.ts';
import { canMeet, type Relation, relationTo } from '../world/relations.ts';
import { removeNotifications } from '../world/removal.ts';
import type { Follow, Person } from '../world/types.ts';
import { notify, tellFollowCounts, withdraw } from './notifications.ts';

/** Somebody whom you can meet: not suspended, and neither of you blocks the other. */
export function findPerson({ world, me }: OwnCall, id: number): Person {
  const person = world.people.get(id);
  return person && canMeet(world, me.id, person) ? person : refuse('There is nobody here.');
}

/** Those of some people whom you can meet. */
export const findPeople = ({ world, me }: OwnCall, ids: number[]): Person[] =>
  ids.flatMap((id) => world.people.get(id) ?? []).filter((person) => canMeet(world, me.id, person));

/** People by name or username; by e-mail address only when it is the whole. */
export function searchPeople({ world, me }: OwnCall, term: string): Person[] {
  const people = [...world.people.values()].filter((person) => canMeet(world, me.id, person));
  const owner = people.find(({ email }) => email.toLowerCase() === term.trim().toLowerCase());
  if (owner) return [owner];
  return search(term, people, ({ username, firstName, lastName }) => [
    username,
    `${firstName} ${lastName}`,
  ]);
}

const isBetween =
  (followerId: number, followeeId: number) =>
  (follow: Follow): boolean =>
    follow.followerId === followerId && follow.followeeId === followeeId;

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
  const isYours = isBetween(me.id, personId);
  if (!world.follows.some(isYours)) return;
  world.follows = world.follows.filter((one) => !isYours(one));
  withdraw(call, personId, 'follow_alert', me.id);
  withdraw(call, personId, 'follow_request', me.id);
  tellFollowCounts(call, personId);
}

/** Lets somebody follow you who asked to, or doesn't. */
export function answerFollowRequest(call: OwnCall, personId: number, isAccepted: boolean) {
  const { world, me } = call;
  const isTheirs = isBetween(personId, me.id);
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

/** Blocks somebody, upon which neither follows the other any more. */
export function block(call: OwnCall, personId: number) {
  const { world, me } = call;
  if (personId === me.id || !world.people.has(personId)) refuse('There is nobody to block.');
  const isBlocked = world.blocks.some(
    ({ blockerId, blockedId }) => blockerId === me.id && blockedId === personId,
  );
  if (!isBlocked) world.blocks.push({ blockerId: me.id, blockedId: personId });
  const ends = [isBetween(me.id, personId), isBetween(personId, me.id)];
  world.follows = world.follows.filter((one) => !ends.some((isOne) => isOne(one)));
  tellFollowCounts(call, personId);
}

export function unblock({ world, me }: OwnCall, personId: number) {
  world.blocks = world.blocks.filter(
    ({ blockerId, blockedId }) => blockerId !== me.id || blockedId !== personId,
  );
}
