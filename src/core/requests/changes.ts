import { shallowEqual } from 'react-redux';
import { watchSession } from '../store/session';
import { asFailure, type Failure, type RequestResult } from './RequestResult';

/**
 * Changes that the user makes to something on the server go through this module, so that
 *
 * - the server ends with what the user last wanted, however slow its responses are;
 * - the screens show it at once, and no response that was already on its way undoes it;
 * - nothing that began in one session acts in the next one.
 *
 * `change` is for whatever has a value, such as a switch, a name or a picture. What there can be
 * many of, such as posts, is sent with `sendInTurn` and shown with `keepShown`.
 */
export interface Change<Value, Result extends RequestResult> {
  /** What is changed, such as "post 12". Requests about one thing are sent one after the other. */
  thing: string;
  /** What about it, such as "like". A later change to the same part replaces an earlier one. */
  part: string;
  value: Value;
  /**
   * The server's value. Ignored while an earlier change is pending. If it is an object, `send` may
   * correct it.
   */
  before: Value;
  /** Puts a value into the store, which may already have it. `isPending` until the server has it. */
  show: (value: Value, isPending: boolean) => void;
  /**
   * Sends `value`, and reports its own failure. Its request needs no action types, because `show`
   * updates the store. Never runs for a change that was replaced in time. `serverValue` is for
   * commands that can only toggle.
   */
  send: (serverValue: Value) => Promise<Result>;
}

/** The thing for changes to the user's own profile and settings. */
export const ownAccount = 'own account';

type Show = () => void;

interface Pending<Value> {
  /** The value that the user last wanted. */
  value: () => Value;
  replace: (later: Change<Value, RequestResult>) => Promise<RequestResult>;
}

interface Session {
  isCurrent: () => boolean;
  /** The pending changes, by thing and part. */
  pending: Map<string, Pending<never>>;
  /** The last request about each thing. */
  lastRequests: Map<string, Promise<unknown>>;
  /** Shows the pending changes. */
  shown: Set<Show>;
  /** For each request for data in flight, what to show again after its response. */
  loads: Set<Set<Show>>;
}

let latestSession: Session | undefined;

function currentSession(): Session {
  if (latestSession?.isCurrent()) return latestSession;
  const isSameUser = watchSession();
  const session: Session = {
    isCurrent: () => session === latestSession && isSameUser(),
    pending: new Map(),
    lastRequests: new Map(),
    shown: new Set(),
    loads: new Set(),
  };
  latestSession = session;
  return session;
}

/**
 * Call this when requesting data, and the returned function when the response is in the store. It
 * shows the changes of the meantime again, since the response may predate them.
 */
export function expectData(): () => void {
  const { isCurrent, shown, loads } = currentSession();
  const overlapping = new Set(shown);
  loads.add(overlapping);
  return () => {
    loads.delete(overlapping);
    if (isCurrent()) for (const show of overlapping) show();
  };
}

/** Puts an accepted change into the store, and again after each response that may predate it. */
export function keepShown(show: Show): void {
  show();
  for (const load of currentSession().loads) load.add(show);
}

/** Makes the thing's later requests wait for this one. */
function queue<Result>(thing: string, request: Promise<Result>): Promise<Result> {
  const { lastRequests } = currentSession();
  const queued = request.finally(() => {
    if (lastRequests.get(thing) === queued) lastRequests.delete(thing);
  });
  lastRequests.set(thing, queued);
  return queued;
}

/**
 * Sends at once what hides something from others, if earlier requests about the thing are in flight.
 * They may undo it, so it must also be sent after them, as usual.
 */
export function sendAhead(thing: string | undefined, send: () => Promise<RequestResult>): void {
  const earlier = thing && currentSession().lastRequests.get(thing);
  if (earlier) queue(thing, Promise.all([earlier, send().catch(asFailure)]));
}

/**
 * Sends a request after the thing's earlier ones, or at once without a thing. Fails if the user has
 * signed out meanwhile.
 */
export function sendInTurn<Result extends RequestResult>(
  thing: string | undefined,
  send: () => Promise<Result>,
): Promise<Result | Failure> {
  const { isCurrent, lastRequests } = currentSession();
  const run = async (): Promise<Result | Failure> => {
    const result = isCurrent() ? await send().catch(asFailure) : undefined;
    return result && isCurrent() ? result : { ok: false };
  };
  return thing === undefined ? run() : queue(thing, lastRequests.get(thing)?.then(run) ?? run());
}

const keyOf = (thing: string, part: string) => `${thing} ${part}`;

/** The value of a change that is still being sent. An editor opens with it. */
export const pendingValue = <Value>(thing: string, part: string): Value | undefined =>
  currentSession().pending.get(keyOf(thing, part))?.value();

/** Shows a change at once and sends it. Changes that replace each other share the last result. */
export function change<Value, Result extends RequestResult>(
  wanted: Change<Value, Result>,
): Promise<Result | Failure> {
  const { pending, shown, loads, isCurrent } = currentSession();
  const key = keyOf(wanted.thing, wanted.part);
  const earlier = pending.get(key) as unknown as Pending<Value> | undefined;
  if (earlier) return earlier.replace(wanted) as Promise<Result>;

  let latest = wanted;
  /** The value that the store must have: the latest one, or in the end the server's. */
  let value = latest.value;
  let isPending = true;
  const show = () => latest.show(value, isPending);

  async function fulfil(): Promise<Result | Failure> {
    let serverValue = wanted.before;
    let isAccepted = false;
    while (true) {
      let sent = latest;
      const result = await sendInTurn(wanted.thing, () => {
        sent = latest;
        return sent.send(serverValue);
      });
      if (!isCurrent()) return result;
      if (result.ok) serverValue = sent.value;
      isAccepted ||= result.ok;
      // A failed request may have been applied all the same, so a later change always follows it.
      const isDone = result.ok ? shallowEqual(latest.value, serverValue) : latest === sent;
      if (!isDone) continue;

      pending.delete(key);
      shown.delete(show);
      // A response that is still on its way knows the server's value as well as we do.
      if (!isAccepted) for (const load of loads) load.delete(show);
      value = serverValue;
      isPending = false;
      show();
      // Other pending changes may include the same fields.
      for (const showOther of shown) showOther();
      return result;
    }
  }

  shown.add(show);
  for (const load of loads) load.add(show);
  show();
  const result = fulfil();
  const replace = (later: typeof wanted) => {
    latest = later;
    value = later.value;
    show();
    return result;
  };
  pending.set(key, { value: () => value, replace } as unknown as Pending<never>);
  return result;
}
