import type { LoadStatus } from './LoadStatus';
import { type Subject, useLoader } from './useLoader';

export interface Search<Found> extends LoadStatus {
  /** While it is searching, this is still what an earlier term has found. */
  found?: Found;
}

/**
 * Searches each term once; `search` gives nothing when it fails. An answer that comes when the term, or
 * what is searched in, is another one is dropped.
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
