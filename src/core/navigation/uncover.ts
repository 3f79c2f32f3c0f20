import { useEffect, useEffectEvent } from 'react';

/**
 * The full player, sheets and menus are no routes, so they would stay in front of the tab or page that
 * a link leads to. Each of them registers here how it closes.
 */
const closers = new Set<() => void>();

/** Closes everything that covers the pages, except a dialog that waits for an answer. */
export function uncoverPages(): void {
  for (const close of [...closers]) close();
}

/** Has `uncoverPages` call `close` for as long as the caller covers the pages. */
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
