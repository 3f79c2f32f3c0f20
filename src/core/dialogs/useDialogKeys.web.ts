import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';

const elementOf = (view: HostInstance | null) => view as unknown as HTMLElement;

const keyEvents = ['keydown', 'keyup'] as const;

/** While a dialog is open, traps keyboard focus inside it and treats Escape as the back button. */
export function useDialogKeys(isOpen: boolean, goBack: () => void) {
  const below = useRef<HostInstance>(null);
  const above = useRef<HostInstance>(null);

  useEffect(() => {
    if (!isOpen) return;
    const app = elementOf(below.current);
    const focused = document.activeElement;
    app.inert = true;
    elementOf(above.current).focus();

    // Stops both events: the player closes on Escape's keydown, and a sheet on its keyup.
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      event.stopPropagation();
      if (event.type === 'keyup') goBack();
    };
    for (const type of keyEvents) document.addEventListener(type, onKey, true);
    return () => {
      for (const type of keyEvents) document.removeEventListener(type, onKey, true);
      app.inert = false;
      if (focused instanceof HTMLElement) focused.focus();
    };
  }, [isOpen, goBack]);

  return { below, above };
}
