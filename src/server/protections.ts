import { isRefusal, type RequestResult } from '@/core/requests/RequestResult';
import { withTimeout } from '@/core/requests/withTimeout';
import { getState, store } from '@/core/store';
import { watchSession } from '@/core/store/session';
import type { Protection } from './caches/records';
import { putSlice } from './caches/slices';

/**
 * What the user hides from others must not be forgotten when the app is closed before the server has
 * answered. So it is saved before it is sent, and `app/resendProtections.ts` sends what is left.
 */
const unsent = () => getState().unsentProtections;

const keyOf = ({ kind, id }: Protection) => `${kind} ${id}`;

function save(protection: Protection, isWanted: boolean): void {
  const others = unsent().filter((one) => keyOf(one) !== keyOf(protection));
  putSlice('unsentProtections', isWanted ? [...others, protection] : others);
}

export const dropProtections = (isOver: (one: Protection) => boolean) =>
  putSlice(
    'unsentProtections',
    unsent().filter((one) => !isOver(one)),
  );

/** What this run of the app is sending. */
const inFlight = new WeakSet<Protection>();

/** What is left to send: by an earlier run of the app, or after a failed attempt to take it back. */
export const leftProtections = ({ unsentProtections } = getState()) =>
  unsentProtections.filter((one) => !inFlight.has(one));

/** Sends a change of privacy. `isHidden` is false when it makes something public. */
export async function protect<Result extends RequestResult>(
  protection: Protection,
  isHidden: boolean,
  send: () => Promise<Result>,
): Promise<Result> {
  const isSameUser = watchSession();
  const isLeft = leftProtections().some((one) => keyOf(one) === keyOf(protection));
  inFlight.add(protection);
  save(protection, isHidden);
  const result = await send();
  inFlight.delete(protection);
  if (!isSameUser()) return result;

  const isRefused = isRefusal(result);
  // The user has seen a new hiding fail, but believes that one from an earlier run was saved.
  const isBelievedHidden = isHidden && isLeft && !isRefused;
  // What couldn't be made public is hidden on the screen again, though the server may have done it. Only
  // a group isn't hidden on the server too: another admin may make it public before the next connection.
  const isShownHidden = !isHidden && (isLeft || (!isRefused && protection.kind !== 'group'));
  if (!result.ok && (isBelievedHidden || isShownHidden)) save(protection, true);
  else dropProtections((one) => one === protection);
  return result;
}

/** How long a sign-out waits for what is still being sent, in milliseconds. */
const patience = 3000;

/** Resolves once everything has been sent, or to false if that takes too long. */
export async function allProtectionsSent(): Promise<boolean> {
  if (unsent().length === 0) return true;
  const { promise, resolve } = Promise.withResolvers<{ ok: boolean }>();
  const stop = store.subscribe(() => unsent().length === 0 && resolve({ ok: true }));
  const { ok } = await withTimeout(patience, promise);
  stop();
  return ok;
}
