import type { RequestResult } from '@/core/requests/RequestResult';
import { sendUnlessOffline } from '../socket/connection';

/**
 * Not `ok` when the server rejects the command, no response arrives, or the response is malformed.
 */
export type Outcome<Answer = unknown> = { ok: true; body: Answer } | { ok: false };

export const refused = { ok: false } as const;

/** The outcome when no response arrived. Compare by identity to tell it from a rejection. */
export const unanswered = { ok: false } as const;

/** For an operation of several commands, which has no single response to pass on. */
export const outcomeOf = ({ ok }: RequestResult): Outcome =>
  ok ? { ok, body: undefined } : refused;

/** Always runs, exactly once. */
export type Callback<Answer = unknown> = (outcome: Outcome<Answer>) => void;

/** The outcome of a command that was sent with `ask`. */
export interface Asked<Answer> extends Promise<Outcome<Answer>> {
  /**
   * Takes the command back while it waits for a connection: it is never sent, and its outcome isn't
   * `ok`. Does nothing once the command has been sent.
   */
  withdraw: () => void;
}

/**
 * What a screen calls to send a command: with or without a callback as the last argument, or
 * awaited.
 *
 *     const outcome = await getBookmarks.ask(20);
 *     if (outcome.ok) show(outcome.body.bookmarks);
 */
export interface Operation<Args extends unknown[], Answer> {
  (...given: [...Args, callback?: Callback<Answer>]): void;
  /** For requests that the user waits for: fails soon without a connection, and never rejects. */
  ask: (...args: Args) => Asked<Answer>;
  /**
   * For optimistic updates: waits for the next connection, however long that takes. Fails at once
   * while the device is offline, because the user is told so.
   */
  whenConnected: (...args: Args) => Promise<Outcome<Answer>>;
}

/** How long `ask` waits for a connection, in milliseconds. */
const connectionWaitMs = 10_000;

/** Creates an operation from a function, for logic that a single `command` can't express. */
export function operation<Args extends unknown[], Answer = unknown>(
  run: (args: Args, callback: Callback<Answer> | undefined) => void,
): Operation<Args, Answer> {
  const call = (...given: unknown[]) => {
    const last = given.at(-1);
    if (typeof last === 'function') run(given.slice(0, -1) as Args, last as Callback<Answer>);
    else run(given as Args, undefined);
  };
  const awaited =
    (timeoutMs?: number) =>
    (...args: Args): Asked<Answer> => {
      const { promise, resolve } = Promise.withResolvers<Outcome<Answer>>();
      const withdraw = sendUnlessOffline(() => run(args, resolve), timeoutMs);
      return Object.assign(promise, { withdraw });
    };
  return Object.assign(call, { ask: awaited(connectionWaitMs), whenConnected: awaited() });
}
