import { settings } from '@/core/settings';

/** "unreachable" gives no answer, "silent" not even that, for as long as the app waits. */
type Answer = { status?: number; body?: unknown; text?: string } | 'unreachable' | 'silent';

/** The service says no, with a reason for the user. */
export const refusal = { body: { detail: { user_msg: 'Not today.' } } };

interface Received {
  path: string;
  method: string | undefined;
  headers: Record<string, string>;
  body: unknown;
}

/**
 * Takes the place of the service: answers by path, without the query, and gives the list of what it
 * receives. A function answers anew each time.
 */
export function serve(answers: Record<string, Answer | (() => Answer)>): Received[] {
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
    const answer = typeof known === 'function' ? known() : known;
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

/** Holds back the service's answers at a path until the function that it returns is called. */
export function holdAnswers(path: string): () => void {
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
