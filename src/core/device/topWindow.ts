// A sheet has a window of its own, which hides the app's. What must lie above everything is drawn by
// the topmost window.
import { useEffect, useId, useSyncExternalStore } from 'react';

export const appWindow = 'pages';

/** Lowest first. */
let open = [appWindow];
const listeners = new Set<() => void>();

function setOpen(windows: string[]) {
  open = windows;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Gives the id of a window that lies over those opened before it. */
export function useWindow(isOpen: boolean): string {
  const id = useId();
  useEffect(() => {
    if (!isOpen) return;
    setOpen([...open, id]);
    return () => setOpen(open.filter((other) => other !== id));
  }, [isOpen, id]);
  return id;
}

export const useIsOnTop = (id: string): boolean =>
  useSyncExternalStore(subscribe, () => open.at(-1) === id);
