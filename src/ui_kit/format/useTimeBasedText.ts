import { useSyncExternalStore } from 'react';

const tick = 30_000;

const readers = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

function watchClock(reader: () => void) {
  readers.add(reader);
  timer ??= setInterval(() => {
    for (const read of readers) read();
  }, tick);
  return () => {
    readers.delete(reader);
    if (readers.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

/**
 * A string that depends on the current time, such as an age. Computed during render, it would be
 * memoised until its inputs changed. The component re-renders only when the string changes.
 */
export const useTimeBasedText = (textNow: () => string | undefined) =>
  useSyncExternalStore(watchClock, textNow);
