import { type OwnCall, refuse } from '../answers/call.ts';
import { ownProfileRecord } from '../answers/records/people.ts';
import { defaultPicture } from '../answers/records.ts';
import { showsHostedBy } from '../world/picks.ts';
import { removePerson } from '../world/removal.ts';
import { type Person, type Show, tipServices, type World } from '../world/types.ts';

/** The message that pushes a profile change to the person's other clients. */
const profileUpdatedMessageId = 23;

export const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

const sameText = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

export const byEmail = ({ people }: World, email: string) =>
  [...people.values()].find((person) => sameText(person.email, email));
export const byUsername = ({ people }: World, username: string) =>
  [...people.values()].find((person) => sameText(person.username, username));

/** Refuses an email address that is invalid or belongs to another account. */
export function checkEmail(world: World, email: string, ownId?: number) {
  if (!isEmail(email)) refuse('Please enter a valid email address.');
  const holder = byEmail(world, email);
  if (holder && holder.id !== ownId) refuse('This email address is already registered.');
}

/** Refuses a username that is empty, taken, or has whitespace, which would break mentions. */
export function checkUsername(world: World, username: string, ownId?: number) {
  if (!username || /\s/.test(username)) refuse('Please choose a username without spaces.');
  const holder = byUsername(world, username);
  if (holder && holder.id !== ownId) refuse('This username is already taken.');
}

/** Pushes the caller's current profile to their other clients. */
function pushProfile({ world, me, sendTo }: OwnCall) {
  const message = {
    message_id: profileUpdatedMessageId,
    updated_fields: ownProfileRecord(world, me),
  };
  sendTo(me.id, message, { exceptCaller: true });
}

export function editProfile(call: OwnCall, changes: Partial<Omit<Person, 'id' | 'password'>>) {
  const { world, me } = call;
  if (changes.email !== undefined) checkEmail(world, changes.email, me.id);
  if (changes.username !== undefined) checkUsername(world, changes.username, me.id);
  Object.assign(me, changes);
  pushProfile(call);
}

/** The path of an uploaded picture, by its file id. */
export function uploadedPicture({ files }: World, fileId: number): string {
  const [name] =
    [...files].find(([, { id }]) => id === fileId) ?? refuse('There is no such picture.');
  return `media/${name}`;
}

/** Turns an upload's name into the "media/" path that records use; null for the default picture. */
export function storedPicturePath({ files }: World, name: string): string | null {
  const path = `media/${name}`;
  if (path === defaultPicture) return null;
  return files.has(name) ? path : refuse('There is no such picture.');
}

/** Adds a tip jar, replacing the caller's earlier one at the same payment service. */
export function addTipJar({ me }: OwnCall, service: string, url: string) {
  const known = tipServices.find((one) => one === service) ?? refuse('We don’t know this service.');
  if (!/^(https?:\/\/)?[^\s:/]+\.\S+$/i.test(url)) refuse('Please paste your link.');
  me.tipJars = [...me.tipJars.filter((jar) => jar.service !== known), { service: known, url }];
}

export function removeTipJar({ me }: OwnCall, service: string) {
  me.tipJars = me.tipJars.filter((jar) => jar.service !== service);
}

/** Marks the caller and their shows as indie or not, which the indie charts filter by. */
export function setIndie({ world, me }: OwnCall, isIndie: boolean) {
  me.isIndie = isIndie;
  for (const show of showsHostedBy(world, me.id)) show.isIndie = isIndie;
}

/** Makes the caller the host of an unclaimed show. */
export function claimShow(call: OwnCall, show: Show) {
  const { me } = call;
  if (show.hostId !== null && show.hostId !== me.id) refuse('This show has a host already.');
  show.hostId = me.id;
  pushProfile(call);
}

export function releaseShow(call: OwnCall, showId: number) {
  const show = call.world.shows.get(showId);
  if (show?.hostId !== call.me.id) refuse('You don’t host this show.');
  show.hostId = null;
  pushProfile(call);
}

/** Deletes the caller's account with all its content. */
export const deleteAccount = ({ world, me }: OwnCall) => removePerson(world, me.id);
