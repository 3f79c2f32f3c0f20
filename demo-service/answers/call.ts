import { type ReviewTag, reviewTags } from '../world/categories.ts';
import type { Person, TaggedText, World } from '../world/types.ts';

/** Something with fields to read: a call, or a record that one of its fields holds. */
export type Fields = { fields: Record<string, unknown> };

/** Where a call comes from. A websocket keeps this as long as it is open. */
export type Connection = {
  /** The address that the client reaches this service at, without a slash at the end. */
  origin: string;
  /** The token that the client signed in with. */
  token: string | null;
  /** The post whose comments the client shows, and wants to hear about. */
  watchedPostId: number | null;
};

/** What a client sent, as every answer gets it, whether over a path or as a websocket command. */
export type Call = {
  world: World;
  /** The fields of the query and of the JSON, form or multipart body, or those of the command. */
  fields: Record<string, unknown>;
  /** The body as parsed, for the few that aren't records. */
  body: unknown;
  origin: string;
  connection: Connection;
  /**
   * Sends a message to a person on all their devices, to everybody who shows the comments of a post, or to
   * all people of some kind. What differs by receiver is written by a function. It arrives before the
   * answer; `exceptAsker` leaves out the client that gets the answer.
   */
  tell: (
    receiver: number | { watchedPostId: number } | ((person: Person) => boolean),
    message: Message | ((receiver: Person) => Message),
    options?: { exceptAsker: boolean },
  ) => void;
};

/** A call by somebody signed in. */
export type OwnCall = Call & { me: Person };

/** A websocket message. `message_id` names its kind; answers that only a callback reads have none. */
export type Message = { message_id?: number; [field: string]: unknown };

export type PathEntry =
  | { method: Method; open: true; answer: (call: Call) => unknown }
  | { method: Method; open?: false; answer: (call: OwnCall) => unknown };
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH';
export type Paths = Record<string, PathEntry>;
export type Commands = Record<string, (call: OwnCall) => Message>;

/** One table out of those of the families, in which no name may stand twice. */
export function gather<Entry>(...families: Record<string, Entry>[]): Record<string, Entry> {
  const entries = families.flatMap((family) => Object.entries(family));
  const names = entries.map(([name]) => name);
  const twice = names.find((name, index) => names.indexOf(name) !== index);
  if (twice !== undefined) throw new Error(`"${twice}" is answered in two places.`);
  return Object.fromEntries(entries);
}

/** The newer paths have their own header for the token and their own form of refusal. */
export const isNewer = (path: string) => path.startsWith('/v2/');

export class Refusal extends Error {
  status: number | undefined;
  constructor(message: string, status?: number) {
    super(message);
    this.status = status;
  }
}

/** Ends an answer with a message for the person, in the form that the caller's protocol has for it. */
export function refuse(message: string, status?: number): never {
  throw new Refusal(message, status);
}

export function textOf({ fields }: Fields, name: string): string {
  const value = fields[name];
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

export const numberOf = (sent: Fields, name: string) =>
  Number(textOf(sent, name).trim() || Number.NaN);

export const flagOf = ({ fields }: Fields, name: string) =>
  fields[name] === true || fields[name] === 'true';

/** Which of some words was sent, if it is one of them. */
export const oneOf = <Word extends string>(sent: Fields, name: string, words: readonly Word[]) =>
  words.find((word) => word === textOf(sent, name));

export const fileOf = ({ fields }: Fields, name: string) =>
  fields[name] instanceof File ? fields[name] : refuse(`"${name}" has to be a file.`);

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Some records and lists are sent as JSON texts. */
function parsed(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return undefined;
  }
}

/** The record in a field such as `data`: `textOf(recordOf(call, 'data'), 'user_bio')`. */
export function recordOf({ fields }: Fields, name: string): Fields {
  const value = parsed(fields[name]);
  return { fields: isRecord(value) ? value : {} };
}

export function listOf({ fields }: Fields, name: string): unknown[] {
  const value = parsed(fields[name]);
  return Array.isArray(value) ? value : [];
}

export const idsOf = (sent: Fields, name: string): number[] =>
  listOf(sent, name).map(Number).filter(Number.isInteger);

/** Mentions, sent as a list of `{position, user_id}` or as a record from position to id. */
export function mentionsOf(sent: Fields, name: string): TaggedText['mentions'] {
  const listed = listOf(sent, name)
    .filter(isRecord)
    .map(({ position, user_id }) => [position, user_id]);
  return [...listed, ...Object.entries(recordOf(sent, name).fields)]
    .map(([position, id]) => ({ position: Number(position), personId: Number(id) }))
    .filter(({ position, personId }) => position >= 0 && personId > 0);
}

/** What something is said to be good for. */
export function tagsOf(sent: Fields, name: string): ReviewTag[] {
  const listed = listOf(sent, name);
  return reviewTags.filter((tag) => listed.includes(tag));
}
