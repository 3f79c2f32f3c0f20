import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';

const elementOf = (view: HostInstance | null) => view as unknown as HTMLElement;

/** While a dialog is open, the keyboard stays inside it, and Escape is its back button. */
export function useCover(isOpen: boolean, goBack: () => void) {
  const below = useRef<HostInstance>(null);
  const above = useRef<HostInstance>(null);

  useEffect(() => {
    if (!isOpen) return;
    const app = elementOf(below.current);
    const focused = document.activeElement;
    app.inert = true;
    elementOf(above.current).focus();

    const onKey = ({ key }: KeyboardEvent) => key === 'Escape' && goBack();
    document.addEventListener('keydown', onKey);
    return () => {
      document.removeEventListener('keydown', onKey);
      app.inert = false;
      if (focused instanceof HTMLElement) focused.focus();
    };
  }, [isOpen, goBack]);

  return { below, above };
}
