import type { LoadStatus } from './LoadStatus';
import { type Subject, useLoader } from './useLoader';

export interface Search<Found> extends LoadStatus {
  /** While a search is in flight, this is still the result of an earlier term. */
  found?: Found;
}

/**
 * Runs `search` once per term; it must resolve to undefined on failure. A response is ignored if
 * `term` or `within` has changed since its request.
 */
export function useSearch<Found>(
  term: string,
  search: (term: string) => Promise<Found | undefined>,
  within?: Exclude<Subject, readonly unknown[]>,
): Search<Found> {
  const { state, lastValue, loadPage } = useLoader([term, within], async () => ({
    ok: true,
    value: await search(term),
  }));
  return {
    state: state === 'ready' && lastValue === undefined ? 'failed' : state,
    found: lastValue,
    tryAgain: () => loadPage(1),
  };
}
