/*
 * Lets tests and people steer the running service through one table of handlers, keyed by method
 * and path. Each handler reads or changes the shared `State`. Faults, the writer and the socket
 * refusal only take effect later, when other requests and sockets use that state. A handler
 * returns its reply or throws, and `answerControl` turns whatever is thrown into a 400.
 */
import { isDeepStrictEqual } from 'node:util';
import { isRecord, refuse } from './answers/call.ts';
import { answerCommand } from './answers/commands.ts';
import { done } from './answers/forms.ts';
import { answerPath, methodOf, type Reply } from './answers/paths.ts';
import { entryOf } from './collections.ts';
import { writeWhole, writeWithHoles } from './holes.ts';
import { closeSockets, type FaultAnswer, makeCall, makeState, type State } from './state.ts';
import { writeLess } from './terse.ts';
import { hour } from './world/time.ts';

type Fields = Record<string, unknown>;

/** The limit for delays and socket refusals; a longer one looks like a dead service. */
const longestWait = hour;

/**
 * Both ends are included. NaN fails both comparisons, and a numeric string such as "200" is
 * refused.
 */
const isBetween = (low: number, high: number, value: unknown): value is number =>
  typeof value === 'number' && value >= low && value <= high;

/** Validates the `answer` field of a fault; undefined if it is invalid. */
function faultAnswerOf(answer: unknown): FaultAnswer | undefined {
  if (answer === 'drop' || answer === 'lose' || answer === 'hold') return answer;
  if (!isRecord(answer)) return undefined;
  const { status, body, delay } = answer;
  // A valid status wins over a delay: {status: 503, delay: 100} becomes a 503 without the delay.
  if (isBetween(200, 599, status)) return { status, body };
  return isBetween(0, longestWait, delay) ? { delay } : undefined;
}

const accepted: Reply = { status: 200, body: done };

/** The `/control/` endpoints, for tests and for trying things by hand. */
const controls: Record<
  string,
  (state: State, fields: Fields, origin: string) => Reply | Promise<Reply>
> = {
  'POST /control/reset': (state) => {
    // Must come first, since `closeSockets` has only the state to work from and the next step
    // overwrites it.
    closeSockets(state);
    // Overwrites the fields in place, because the rest of the service holds on to this same
    // object.
    Object.assign(state, makeState());
    return accepted;
  },
  'GET /control/log': ({ log }) => ({ status: 200, body: log }),
  'POST /control/fault': (state, { match, answer: ordered, times = 1 }) => {
    const answer = faultAnswerOf(ordered);
    if (typeof match !== 'string' || !isBetween(1, Number.MAX_SAFE_INTEGER, times) || !answer) {
      return refuse(
        'A fault is {match, answer, times}. Its answer is "drop", "lose", "hold", {delay} or {status, body}.',
      );
    }
    state.faults.push({ match, answer, times });
    return accepted;
  },
  'POST /control/release': (state) => {
    // Takes the holds away before letting the waiting requests go. A resolved promise stays
    // resolved, so later holds need a fresh one.
    state.faults = state.faults.filter(({ answer }) => answer !== 'hold');
    state.release.resolve();
    state.release = Promise.withResolvers();
    return accepted;
  },
  'POST /control/sockets': (state, { close, refuse: milliseconds = 0 }) => {
    if (!isBetween(0, longestWait, milliseconds)) refuse('"refuse" is in milliseconds.');
    if (close === true) closeSockets(state);
    // Without `refuse` this is the present moment, which replaces a later end set by an earlier
    // call.
    state.refusesSocketsUntil = Date.now() + milliseconds;
    return accepted;
  },
  'POST /control/holes': (state, { seed, oneIn = 16, spares }) => {
    if ((seed !== null && typeof seed !== 'number') || !isBetween(1, Infinity, oneIn)) {
      return refuse('Holes are {seed, oneIn}, both numbers. The seed null ends them.');
    }
    // `spares` may be one name, a list or absent; `flat` makes a list of each. The new writer
    // counts from zero, so sending the same seed again repeats its holes.
    state.write = seed === null ? writeWhole : writeWithHoles(seed, oneIn, [spares].flat());
    return accepted;
  },
  'POST /control/terse': (state, { empty = false, terse = true }) => {
    state.write = writeLess({ empty: empty === true, terse: terse === true });
    return accepted;
  },
  'POST /control/act': actAs,
  'POST /control/records': ({ world }, { of, ...wanted }) => {
    const table = entryOf<unknown>(world, String(of));
    if (!(table instanceof Map || Array.isArray(table))) refuse(`There are no "${of}".`);
    // Every wanted field must be deeply equal. With none given, `every` is true for each record
    // and the whole table is returned.
    const found = [...table.values()].filter((record) =>
      Object.entries(wanted).every(([name, value]) => isDeepStrictEqual(record[name], value)),
    );
    return { status: 200, body: found };
  },
};

/** Runs a REST path or websocket command as the user `as`, and returns their response. */
async function actAs(state: State, fields: Fields, origin: string): Promise<Reply> {
  // These four names steer the call itself, so they never reach the command or path as fields.
  const { as, command, path, method, ...sent } = fields;
  const me =
    [...state.world.people.values()].find(({ username }) => username === as) ??
    refuse(`Nobody is called "${as}".`);
  const connection = { origin, token: null, watchedPostId: null };
  if (typeof command === 'string') {
    const call = makeCall(state, connection, {}, sent);
    return { status: 200, body: answerCommand(command, { ...call, me }) };
  }
  // The path may come with or without its leading slash and may carry a query: "v2/x?a=1" gives
  // "/v2/x" and {a: "1"}.
  const { pathname, searchParams } = new URL(String(path), `${origin}/`);
  const call = makeCall(state, connection, Object.fromEntries(searchParams), sent);
  // The callback hands over the user found above, in place of checking a token.
  return answerPath(pathname, String(method ?? methodOf(pathname)), call, () => me);
}

export async function answerControl(
  state: State,
  name: string,
  body: unknown,
  origin: string,
): Promise<Reply> {
  const control = entryOf(controls, name);
  if (!control) return { status: 404, body: { error: `There is no "${name}".` } };
  try {
    // The `await` is needed: without it, a rejection from `actAs` would get past this `catch`.
    return await control(state, isRecord(body) ? body : {}, origin);
  } catch (failure) {
    return { status: 400, body: { error: failure instanceof Error ? failure.message : failure } };
  }
}
