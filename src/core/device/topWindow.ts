// A sheet is a native window of its own and covers the app's window. Dialogs and toasts must appear
// above everything, so the topmost window renders them.
import { useEffect, useId, useSyncExternalStore } from 'react';

export const appWindow = 'pages';

/** The ids of the open windows, from bottom to top. */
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

/** Registers a window above those already open, while `isOpen`. Returns its id. */
export function useWindowID(isOpen: boolean): string {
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
