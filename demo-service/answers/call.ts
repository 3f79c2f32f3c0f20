import { type ReviewTag, reviewTags } from '../world/categories.ts';
import type { Person, TaggedText, World } from '../world/types.ts';

/** What the field readers below take: a `Call`, or a record nested in one of its fields. */
export type Fields = { fields: Record<string, unknown> };

/** The client behind a call. For a websocket, the same object lasts until the socket closes. */
export type Connection = {
  /** The base URL at which the client reaches this service, without a trailing slash. */
  origin: string;
  /** The client's access token. */
  token: string | null;
  /** The post whose comments the client has open, and gets live updates for. */
  watchedPostId: number | null;
};

/** A REST request or a websocket command, in the form that every handler receives. */
export type Call = {
  world: World;
  /** The query and the JSON, form or multipart body merged, or the command's fields. */
  fields: Record<string, unknown>;
  /** The parsed body, for the few requests whose body isn't an object. */
  body: unknown;
  origin: string;
  connection: Connection;
  /**
   * Pushes a websocket message to all of a person's clients, to the clients that have a post's
   * comments open, or to everybody who matches a predicate. Pass a function as `message` if it
   * differs by receiver. The message arrives before the response; `exceptCaller` skips the calling
   * client.
   */
  sendTo: (
    receiver: number | { watchedPostId: number } | ((person: Person) => boolean),
    message: Message | ((receiver: Person) => Message),
    options?: { exceptCaller: boolean },
  ) => void;
};

/** A call from a signed-in person, `me`. */
export type OwnCall = Call & { me: Person };

/**
 * A websocket message. `message_id` is its type; responses that only a callback reads have none.
 */
export type Message = { message_id?: number; [field: string]: unknown };

export type PathEntry =
  | { method: Method; open: true; answer: (call: Call) => unknown }
  | { method: Method; open?: false; answer: (call: OwnCall) => unknown };
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH';
export type Paths = Record<string, PathEntry>;
export type Commands = Record<string, (call: OwnCall) => Message>;

/** Merges handler tables into one, and throws if a name appears twice. */
export function mergeTables<Entry>(...families: Record<string, Entry>[]): Record<string, Entry> {
  const entries = families.flatMap((family) => Object.entries(family));
  const names = entries.map(([name]) => name);
  const twice = names.find((name, index) => names.indexOf(name) !== index);
  if (twice !== undefined) throw new Error(`"${twice}" is answered in two places.`);
  return Object.fromEntries(entries);
}

/** Whether a path belongs to the v2 API, which has its own token header and error format. */
export const isV2Path = (path: string) => path.startsWith('/v2/');

export class Refusal extends Error {
  status: number | undefined;
  constructor(message: string, status?: number) {
    super(message);
    this.status = status;
  }
}

/**
 * Rejects the call with a message for the user, sent in the error format of the call's protocol.
 */
export function refuse(message: string, status?: number): never {
  throw new Refusal(message, status);
}

export function textOf({ fields }: Fields, name: string): string {
  const value = fields[name];
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

export const numberOf = (sent: Fields, name: string) =>
  Number(textOf(sent, name).trim() || Number.NaN);

export const booleanOf = ({ fields }: Fields, name: string) =>
  fields[name] === true || fields[name] === 'true';

/** A field's value if it is one of `words`, else undefined. */
export const oneOf = <Word extends string>(sent: Fields, name: string, words: readonly Word[]) =>
  words.find((word) => word === textOf(sent, name));

export const fileOf = ({ fields }: Fields, name: string) =>
  fields[name] instanceof File ? fields[name] : refuse(`"${name}" has to be a file.`);

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Clients send some objects and arrays as JSON strings. */
function parsed(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return undefined;
  }
}

/** The object nested in a field, for use as in `textOf(recordOf(call, 'data'), 'user_bio')`. */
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

/** Reads mentions, sent as a list of `{position, user_id}` or as an object from position to id. */
export function mentionsOf(sent: Fields, name: string): TaggedText['mentions'] {
  const listed = listOf(sent, name)
    .filter(isRecord)
    .map(({ position, user_id }) => [position, user_id]);
  return [...listed, ...Object.entries(recordOf(sent, name).fields)]
    .map(([position, id]) => ({ position: Number(position), personId: Number(id) }))
    .filter(({ position, personId }) => position >= 0 && personId > 0);
}

/** Reads a review's "good for" tags, ignoring unknown ones. */
export function tagsOf(sent: Fields, name: string): ReviewTag[] {
  const listed = listOf(sent, name);
  return reviewTags.filter((tag) => listed.includes(tag));
}
