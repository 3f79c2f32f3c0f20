import type { RequestResult } from '@/core/requests/RequestResult';
import { sendSoonOrNever } from '../socket/connection';

/** Not `ok`: the server has refused, no answer can come any more, or it lacks what it needs. */
export type Outcome<Answer = unknown> = { ok: true; body: Answer } | { ok: false };

export const refused = { ok: false } as const;

/** The outcome is this very one when the server has said nothing: for who must tell that from a no. */
export const unanswered = { ok: false } as const;

/** For an operation of several commands, which has no single response to pass on. */
export const outcomeOf = ({ ok }: RequestResult): Outcome =>
  ok ? { ok, body: undefined } : refused;

/** Runs in any case, once. */
export type Callback<Answer = unknown> = (outcome: Outcome<Answer>) => void;

/**
 * What a screen calls: with a callback as its last argument, with none, or awaited.
 *
 *     const outcome = await getBookmarks.ask(20);
 *     if (outcome.ok) show(outcome.body.bookmarks);
 */
export interface Operation<Args extends unknown[], Answer> {
  (...given: [...Args, callback?: Callback<Answer>]): void;
  /** Never rejects, and doesn't wait long for a connection: it is for what a person waits for. */
  ask: (...args: Args) => Promise<Outcome<Answer>>;
}

/** For what takes more than one row of `command`. */
export function operation<Args extends unknown[], Answer = unknown>(
  run: (args: Args, callback: Callback<Answer> | undefined) => void,
): Operation<Args, Answer> {
  const call = (...given: unknown[]) => {
    const last = given.at(-1);
    if (typeof last === 'function') run(given.slice(0, -1) as Args, last as Callback<Answer>);
    else run(given as Args, undefined);
  };
  const ask = (...args: Args) =>
    new Promise<Outcome<Answer>>((resolve) => sendSoonOrNever(() => run(args, resolve)));
  return Object.assign(call, { ask });
}
