import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { asFailure, type Failure } from '@/core/requests/RequestResult';
import { failureReporter } from '@/core/toast/failureReporter';
import type { LoadState } from './LoadStatus';

/** What is loaded: an id, a term, a period with its filter. When it changes, all begins anew. */
export type Subject = Part | readonly Part[];
type Part = string | number | boolean | null | undefined;

export type Loaded<Value> = { ok: true; value: Value } | Failure;

/** Pages count from 1. */
type Load<Value> = (page: number) => Promise<Loaded<Value>>;

interface Progress<Value> {
  key: string;
  state: LoadState;
  reason?: string;
  /** What came last, which may be of an earlier subject. */
  came?: { key: string; page: number; value?: Value };
}

/**
 * What the other hooks of this folder are made of. It loads the first page of each subject, and only
 * the latest request counts. A subject that `isThere` when it comes needs no loading.
 */
export function useLoader<Value>(subject: Subject, load: Load<Value>, isThere = () => false) {
  const key = JSON.stringify([subject]);
  const [progress, setProgress] = useState<Progress<Value>>({ key, state: 'loading' });
  /** The request under way. A list may ask several times before its next drawing. */
  const current = useRef<object>(null);

  async function run(state: LoadState, page: number, loadPage = load): Promise<void> {
    const request = {};
    const reportFailure = failureReporter();
    current.current = request;
    setProgress(({ came }) => ({ key, state, came }));

    const loaded = await loadPage(page).catch(asFailure);
    if (current.current !== request) return;
    current.current = null;
    if (loaded.ok) {
      setProgress({ key, state: 'ready', came: { key, page, value: loaded.value } });
      return;
    }
    const end = state === 'loadingMore' ? 'loadMoreFailed' : 'failed';
    setProgress(({ came }) => ({ key, state: end, reason: loaded.message, came }));
    // What was there stays in sight, and would pass for the answer.
    if (state === 'refreshing') reportFailure(loaded.message);
  }

  const begin = useEffectEvent((newKey: string) => {
    if (isThere()) setProgress({ key: newKey, state: 'ready', came: { key: newKey, page: 1 } });
    else run('loading', 1);
  });
  // Before the paint: a loader empties its place in the store of another subject's rows.
  useLayoutEffect(() => {
    begin(key);
    return () => {
      current.current = null;
    };
  }, [key]);

  const { state, reason }: Progress<Value> =
    progress.key === key ? progress : { key, state: 'loading' };
  const came = progress.came?.key === key ? progress.came : undefined;
  const pages = came?.page ?? 0;

  return {
    state,
    reason,
    value: came?.value,
    /** Also of an earlier subject. */
    lastValue: progress.came?.value,
    pages,
    isAsking: () => current.current !== null,
    loadPage: (page: number) => void run('loading', page),
    refresh: () => void run('refreshing', 1),
    loadNext: (loadPage = load) => {
      if (!current.current && came) run('loadingMore', pages + 1, loadPage);
    },
  };
}
