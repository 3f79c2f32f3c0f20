import type { Person, World } from '../world/types.ts';

/** What a client sent, as every answer gets it, whether over a path or as a websocket command. */
export type Call = {
  world: World;
  /** The fields of the query and of the JSON, form or multipart body, or those of the command. */
  fields: Record<string, unknown>;
  /** The body as parsed, for the few that aren't records. */
  body: unknown;
  /** The address that the client reaches this service at, without a slash at the end. */
  origin: string;
  /** Sends a message to everybody signed in as that person, on whatever device. */
  tell: (personId: number, message: Message) => void;
};

/** A call by somebody signed in. */
export type OwnCall = Call & { me: Person };

/** A websocket message. `message_id` names its kind; answers that only a callback reads have none. */
export type Message = { message_id?: number; [field: string]: unknown };

export type PathEntry =
  | { method: Method; open: true; answer: (call: Call) => unknown }
  | { method: Method; open?: false; answer: (call: OwnCall) => unknown };
export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH';
export type Paths = Record<string, PathEntry>;
export type Commands = Record<string, (call: OwnCall) => Message>;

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

export function textOf({ fields }: Call, name: string): string {
  const value = fields[name];
  return typeof value === 'string' || typeof value === 'number' ? String(value).trim() : '';
}

export const numberOf = (call: Call, name: string) => Number(textOf(call, name) || Number.NaN);

export const flagOf = ({ fields }: Call, name: string) =>
  fields[name] === true || fields[name] === 'true';

export const fileOf = ({ fields }: Call, name: string) =>
  fields[name] instanceof File ? fields[name] : refuse(`"${name}" has to be a file.`);
