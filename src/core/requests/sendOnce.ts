import { type Failure, isRefusal, type RequestResult } from './RequestResult';
import { withTimeout } from './withTimeout';

// In milliseconds.
/** Whoever sends the same again after this time wants it twice. */
const longestDoubt = 30 * 60_000;
/** How much the phone's clock may differ from the server's. */
const clockTolerance = 60_000;
/** For finding out what the server has received. */
const patience = 10_000;

type Answered<Body> = { ok: true; body: Body } | Failure;

/**
 * Looks on the server for what may have been created since a moment, in milliseconds since 1970.
 * Resolves to the body of the lost response, or to undefined if it isn't there or nobody can tell.
 */
export type Find<Body> = (since: number) => Promise<Body | undefined>;

interface Doubt<Body> {
  sentAt: number;
  look: () => Promise<Answered<Body>>;
}

/** What the user has sent without getting a response, by its content. */
const doubts = new Map<string, Doubt<unknown>>();

/** When something has arrived, by its content. A repetition can't be told from it on the server. */
const arrivals = new Map<string, number>();

/**
 * Sends something new, such as a comment. In a tunnel or at a gateway its response may get lost after it
 * has arrived, and sending it again would post it twice. So `find` looks for it after such a failure, and
 * again before the same `content` is sent once more. It must compare all that `content` has, or it takes
 * a similar one for it, and what the user has written is lost.
 */
export async function sendOnce<Body>(
  content: unknown,
  send: () => Promise<Answered<Body>>,
  find: Find<Body>,
): Promise<Answered<Body>> {
  const key = JSON.stringify(content);
  const now = Date.now();
  if (now - (arrivals.get(key) ?? Number.NEGATIVE_INFINITY) < longestDoubt) return send();

  const earlier = doubts.get(key) as Doubt<Body> | undefined;
  const isInDoubt = earlier && now - earlier.sentAt < longestDoubt;
  const { sentAt, look }: Doubt<Body> = isInDoubt
    ? earlier
    : { sentAt: now, look: () => withTimeout(patience, lookFor(find, now - clockTolerance)) };

  let result = isInDoubt ? await look() : undefined;
  if (!result?.ok) result = await send();
  if (isLost(result)) {
    doubts.set(key, { sentAt, look });
    const found = await look();
    if (found.ok) result = found;
  }
  if (result.ok) arrivals.set(key, now);
  if (result.ok || isRefusal(result)) doubts.delete(key);
  return result;
}

async function lookFor<Body>(find: Find<Body>, since: number): Promise<Answered<Body>> {
  const body = await find(since);
  return body === undefined ? { ok: false } : { ok: true, body };
}

const isLost = (result: RequestResult) => !result.ok && !result.isUnsent && !isRefusal(result);
