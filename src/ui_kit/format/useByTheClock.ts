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
 * A text that depends on the time, such as an age. Worked out while drawing, it would be remembered
 * for as long as its date stays the same. The component draws again only when it reads differently.
 */
export const useByTheClock = (textNow: () => string | undefined) =>
  useSyncExternalStore(watchClock, textNow);
