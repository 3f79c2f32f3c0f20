import { useEffect, useEffectEvent } from 'react';

/**
 * The full player, sheets and menus aren't routes, so they would keep covering the tab or page that
 * a deep link opens. Each registers its close function here.
 */
const closers = new Set<() => void>();

/** Closes every overlay above the pages, except a dialog that waits for the user's choice. */
export function uncoverPages(): void {
  for (const close of [...closers]) close();
}

/** Registers `close` with `uncoverPages` while `isCovering` is true. */
export function useCloseOnUncover(isCovering: boolean, close: () => void): void {
  const closeNow = useEffectEvent(close);
  useEffect(() => {
    if (!isCovering) return;
    const closer = () => closeNow();
    closers.add(closer);
    return () => {
      closers.delete(closer);
    };
  }, [isCovering]);
}
