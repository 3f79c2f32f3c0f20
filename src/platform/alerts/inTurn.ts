import type { Alert, AlertButton, Alerts } from './types';

/** Shows an alert, and calls `press` once it has closed with the button that was pressed. */
type Open = (alert: Alert, press: (button?: AlertButton) => void) => void;

/** Alerts that wait for the ones before them. */
export function inTurn(open: Open): Alerts {
  const waiting: Alert[] = [];
  let isOpen = false;

  function openNext(): void {
    const next = isOpen ? undefined : waiting.shift();
    if (!next) return;
    isOpen = true;
    open(next, (button) => {
      isOpen = false;
      try {
        button?.onPress?.();
      } finally {
        openNext();
      }
    });
  }

  return {
    show: (alert) => {
      waiting.push(alert);
      openNext();
    },
  };
}
