import { settings } from '@/core/settings';

/** "unreachable" is a network error; "silent" hangs until the app aborts the request. */
type Answer = { status?: number; body?: unknown; text?: string } | 'unreachable' | 'silent';

/** A rejection by the server, with a message for the user. */
export const refusal = { body: { detail: { user_msg: 'Not today.' } } };

/** Where the app looks up the user's posts about an episode. By default, there are none. */
const ownReviewsPath = 'v2/episode/onelist-all-user-listen-rating-reviews';

type Answers = Record<string, Answer | ((path: string) => Answer)>;

interface Received {
  path: string;
  method: string | undefined;
  headers: Record<string, string>;
  body: unknown;
}

/**
 * Mocks `fetch` with responses by path (without the query), and returns the list of received
 * requests. A response that is a function is called for each request, with its path and query.
 */
export function serve(given: Answers): Received[] {
  const answers: Answers = { [ownReviewsPath]: {}, ...given };
  const received: Received[] = [];
  globalThis.fetch = async (address, request) => {
    const path = String(address).replace(settings.apiLink, '');
    const { method, headers, body } = request ?? {};
    received.push({
      path,
      method,
      headers: (headers ?? {}) as Record<string, string>,
      body: body instanceof FormData ? Object.fromEntries(body.entries()) : body,
    });

    const known = answers[path.split('?')[0] ?? ''] ?? { status: 404 };
    const answer = typeof known === 'function' ? known(path) : known;
    if (answer === 'silent') {
      return new Promise((_, reject) => {
        request?.signal?.addEventListener('abort', () => reject(new Error('Given up')));
      });
    }
    if (answer === 'unreachable') throw new Error(`No way to ${address}`);
    const { status = 200, body: reply = {}, text = JSON.stringify(reply) } = answer;
    return new Response(text, { status });
  };
  return received;
}

/** Delays the responses for a path until the returned function is called. */
export function delayResponses(path: string): () => void {
  const { fetch } = globalThis;
  const { promise, resolve } = Promise.withResolvers<void>();
  globalThis.fetch = async (address, request) => {
    const answer = await fetch(address, request);
    if (String(address).includes(path)) await promise;
    return answer;
  };
  return resolve;
}

export const pathsOf = (received: Received[]) => received.map(({ path }) => path.split('?')[0]);
