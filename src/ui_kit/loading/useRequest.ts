import type { Failure } from '@/core/requests/RequestResult';
import { type Subject, useLoader } from './useLoader';

/**
 * Loads an unpaginated resource on mount and for each new subject, unless `isLoaded`. `value` is the
 * response body; data that the request puts into the store is read from the store.
 */
export function useRequest<Body>(
  of: Subject,
  ask: () => Promise<{ ok: true; body?: Body } | Failure>,
  isLoaded = false,
) {
  const load = async () => {
    const reply = await ask();
    return reply.ok ? { ok: true as const, value: reply.body } : reply;
  };
  const { state, reason, value, refresh, loadPage } = useLoader(of, load, () => isLoaded);
  return { state, reason, value, refresh, tryAgain: () => loadPage(1) };
}
