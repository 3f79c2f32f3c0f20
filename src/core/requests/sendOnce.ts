import { getLoggedInUserId } from '../store/session';
import { isRefusal, type RequestResult } from './RequestResult';
import type { Reply } from './sendAPIRequest';
import { withTimeout } from './withTimeout';

// In milliseconds.
/** Whoever sends the same again after this time wants it twice. */
const longestDoubt = 30 * 60_000;
/** How much the phone's clock may differ from the server's. */
const clockTolerance = 60_000;
/** For finding out what the server has received. */
const patience = 10_000;

/**
 * Looks on the server for what may have been created since a moment, in milliseconds since 1970.
 * Resolves to the body of the lost response, or to undefined if it isn't there or nobody can tell.
 */
export type Find<Body> = (since: number) => Promise<Body | undefined>;

/** For `Find`: compares what was sent with what the server has, which it may have trimmed. */
export const isSameText = (one?: string | null, other?: string | null): boolean =>
  (one ?? '').trim() === (other ?? '').trim();

interface Attempt<Body> {
  at: number;
  /** Looks for it on the server. Missing once it has arrived: a repetition can't be told from it. */
  look?: () => Promise<Reply<Body>>;
}

/** What has arrived, or may have, by its user and content. */
const attempts = new Map<string, Attempt<unknown>>();

/**
 * Sends something new, such as a comment. In a tunnel or at a gateway its response may get lost after it
 * has arrived, and sending it again would post it twice. So `find` looks for it after such a failure, and
 * again before the same `content` is sent once more. It must compare all that the user has written, or it
 * takes a similar one for it, and the text is lost.
 */
export async function sendOnce<Body>(
  content: unknown,
  send: () => Promise<Reply<Body>>,
  find: Find<Body>,
): Promise<Reply<Body>> {
  const key = JSON.stringify([getLoggedInUserId(), content]);
  const now = Date.now();
  const earlier = attempts.get(key) as Attempt<Body> | undefined;
  const isRepeated = earlier && now - earlier.at < longestDoubt;
  const attempt: Attempt<Body> = isRepeated
    ? earlier
    : { at: now, look: () => withTimeout(patience, lookFor(find, now - clockTolerance)) };
  const { look } = attempt;
  if (!look) return send();

  let result = isRepeated ? await look() : undefined;
  if (!result?.ok) result = await send();
  if (isLost(result)) {
    attempts.set(key, attempt);
    const found = await look();
    if (found.ok) result = found;
  }
  if (result.ok) attempts.set(key, { at: now });
  else if (isRefusal(result)) attempts.delete(key);
  return result;
}

async function lookFor<Body>(find: Find<Body>, since: number): Promise<Reply<Body>> {
  const body = await find(since);
  return body === undefined ? { ok: false } : { ok: true, body };
}

const isLost = (result: RequestResult) => !result.ok && !result.isUnsent && !isRefusal(result);
