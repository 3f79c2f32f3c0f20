import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { asFailure, type Failure } from '@/core/requests/RequestResult';
import { failureReporter } from '@/core/toast/failureReporter';
import type { LoadState } from './LoadStatus';

/** The key of what is loaded: an id, a search term, a filter. A change restarts loading. */
export type Subject = Part | readonly Part[];
type Part = string | number | boolean | null | undefined;

export type Loaded<Value> = { ok: true; value?: Value } | Failure;

/** Pages count from 1. */
type Load<Value> = (page: number) => Promise<Loaded<Value>>;

interface Progress<Value> {
  key: string;
  state: LoadState;
  reason?: string;
  /** The last successful result, which may belong to an earlier subject. */
  lastLoaded?: { key: string; page: number; value?: Value };
}

/**
 * The base of this folder's other hooks. Loads the first page of each new subject, unless `isLoaded`
 * returns true, and ignores all but the latest request.
 */
export function useLoader<Value>(subject: Subject, load: Load<Value>, isLoaded = () => false) {
  const key = JSON.stringify([subject]);
  const [progress, setProgress] = useState<Progress<Value>>({ key, state: 'loading' });
  /** The request in flight. A ref, because a list may call several times before the next render. */
  const current = useRef<object>(null);

  async function run(state: LoadState, page: number, loadPage = load): Promise<void> {
    const request = {};
    const reportFailure = failureReporter();
    current.current = request;
    setProgress(({ lastLoaded }) => ({ key, state, lastLoaded }));

    const loaded = await loadPage(page).catch(asFailure);
    if (current.current !== request) return;
    current.current = null;
    if (loaded.ok) {
      setProgress({ key, state: 'ready', lastLoaded: { key, page, value: loaded.value } });
      return;
    }
    const end = state === 'loadingMore' ? 'loadMoreFailed' : 'failed';
    setProgress(({ lastLoaded }) => ({ key, state: end, reason: loaded.message, lastLoaded }));
    // The old content stays visible, so without an error it would look refreshed.
    if (state === 'refreshing') reportFailure(loaded.message);
  }

  const begin = useEffectEvent((newKey: string) => {
    if (isLoaded())
      setProgress({ key: newKey, state: 'ready', lastLoaded: { key: newKey, page: 1 } });
    else run('loading', 1);
  });
  // Runs before paint, because a loader first clears another subject's rows from the store.
  useLayoutEffect(() => {
    begin(key);
    return () => {
      current.current = null;
    };
  }, [key]);

  const { state, reason }: Progress<Value> =
    progress.key === key ? progress : { key, state: 'loading' };
  const lastLoaded = progress.lastLoaded?.key === key ? progress.lastLoaded : undefined;
  const pages = lastLoaded?.page ?? 0;

  return {
    state,
    reason,
    value: lastLoaded?.value,
    /** Like `value`, but may belong to an earlier subject. */
    lastValue: progress.lastLoaded?.value,
    pages,
    isRequesting: () => current.current !== null,
    loadPage: (page: number) => void run('loading', page),
    refresh: () => void run('refreshing', 1),
    loadNext: (loadPage = load) => {
      if (!current.current && lastLoaded) run('loadingMore', pages + 1, loadPage);
    },
  };
}
