import type { IncomingHttpHeaders } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { WebSocket } from 'ws';
import { type Call, type Connection, isRecord, isV2Path, refuse } from './answers/call.ts';
import { type Writer, writeWhole } from './holes.ts';
import type { Person, World } from './world/types.ts';
import { makeWorld } from './world/world.ts';

type LogEntry =
  | {
      at: number;
      kind: 'rest';
      method: string;
      path: string;
      headers: IncomingHttpHeaders;
      body: unknown;
    }
  | { at: number; kind: 'frame'; message: unknown };

/** What replaces the normal response: none, a given status and body, or a held or delayed one. */
export type FaultAnswer = Failure | 'hold' | { delay: number };
/** A dropped request is ignored, and one whose response is lost is carried out. */
type Failure = 'drop' | 'lose' | { status: number; body: unknown };
type Fault = { match: string; answer: FaultAnswer; times: number };

/** An open websocket, with its token once it has joined. */
export type Client = Connection & { socket: WebSocket };

export type State = {
  world: World;
  log: LogEntry[];
  faults: Fault[];
  /** Held requests and commands wait for this promise. */
  release: PromiseWithResolvers<void>;
  clients: Set<Client>;
  refusesSocketsUntil: number;
  write: Writer;
};

export const makeState = (): State => ({
  world: makeWorld(),
  log: [],
  faults: [],
  release: Promise.withResolvers(),
  clients: new Set(),
  refusesSocketsUntil: 0,
  write: writeWhole,
});

export function closeSockets({ clients }: State) {
  for (const { socket } of clients) socket.close(1001);
  clients.clear();
}

/**
 * Uses up one of the `times` of the first fault that matches a path or command. Waits out a hold or
 * a delay, and returns a failure for the caller to send.
 */
export async function applyFault(state: State, name: string): Promise<Failure | undefined> {
  const fault = state.faults.find(({ match, times }) => times > 0 && name.includes(match));
  if (!fault) return undefined;
  fault.times--;
  const { answer } = fault;
  if (answer === 'hold') await state.release.promise;
  else if (typeof answer === 'object' && 'delay' in answer) await wait(answer.delay);
  else return answer;
  return undefined;
}

export function personOf({ sessions, people }: World, token: string | null): Person | undefined {
  const session = sessions.get(token ?? '');
  return session && session.expiresAt > Date.now() ? people.get(session.personId) : undefined;
}

/** A request's access token. v2 paths send it in their own header. */
export function tokenOf(path: string, headers: IncomingHttpHeaders): string | null {
  const header = isV2Path(path) ? headers.djangoauth : headers.authorization;
  return header === undefined ? null : String(header).replace(/^Bearer /, '');
}

/** Authenticates a request: returns its sender, or refuses with a 403. */
export function authenticate(world: World, path: string, token: string | null): Person {
  const person = personOf(world, token) ?? refuse('Please sign in again.', 403);
  // Older paths still work, since the client learns of the suspension when its websocket joins.
  if (isV2Path(path) && person.isSuspended) refuse('Your account is suspended.', 403);
  return person;
}

function isMeant(
  receiver: Parameters<Call['sendTo']>[0],
  { watchedPostId }: Client,
  person: Person,
): boolean {
  if (typeof receiver === 'number') return person.id === receiver;
  if (typeof receiver === 'function') return receiver(person);
  return watchedPostId === receiver.watchedPostId;
}

export function makeCall(
  state: State,
  connection: Connection,
  query: Record<string, unknown>,
  body: unknown,
): Call {
  const sendTo: Call['sendTo'] = (
    receiver,
    message,
    { exceptCaller } = { exceptCaller: false },
  ) => {
    for (const client of state.clients) {
      const { socket, token } = client;
      const person = personOf(state.world, token);
      if (!person || (exceptCaller && token === connection.token)) continue;
      if (socket.readyState !== WebSocket.OPEN || !isMeant(receiver, client, person)) continue;
      const sent = typeof message === 'function' ? message(person) : message;
      socket.send(state.write(sent, `message ${sent.message_id}`));
    }
  };
  const fields = { ...query, ...(isRecord(body) ? body : {}) };
  return { world: state.world, fields, body, origin: connection.origin, connection, sendTo };
}
