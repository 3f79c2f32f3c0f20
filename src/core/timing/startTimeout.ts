import { store } from '@/core/store';

/**
 * Calls `onTimeout` after this time, unless the returned function is called before. In the
 * background, where Android pauses timers, the next change of the store does it: while an episode
 * plays, its position changes every few seconds.
 */
export function startTimeout(milliseconds: number, onTimeout: () => void): () => void {
  const end = performance.now() + milliseconds;
  const cancel = () => {
    clearTimeout(timer);
    unsubscribe();
  };
  const finish = () => {
    cancel();
    onTimeout();
  };
  const timer = setTimeout(finish, milliseconds);
  const unsubscribe = store.subscribe(() => {
    if (performance.now() >= end) finish();
  });
  return cancel;
}
