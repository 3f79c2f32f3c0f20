import type { Failure } from '@/core/requests/RequestResult';
import { type Subject, useLoader } from './useLoader';

/**
 * What comes all at once, asked for when its page opens and for each new subject, unless it `isThere`.
 * The `value` is the answer's body; a list that a request puts into the store is read there.
 */
export function useRequest<Body>(
  of: Subject,
  ask: () => Promise<{ ok: true; body?: Body } | Failure>,
  isThere = false,
) {
  const load = async () => {
    const reply = await ask();
    return reply.ok ? { ok: true as const, value: reply.body } : reply;
  };
  const { state, reason, value, refresh, loadPage } = useLoader(of, load, () => isThere);
  return { state, reason, value, refresh, tryAgain: () => loadPage(1) };
}
