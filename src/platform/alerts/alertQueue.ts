import type { Alert, AlertButton, Alerts } from './types';

/** Shows an alert and, once it has closed, calls `press` with the pressed button. */
type Open = (alert: Alert, press: (button?: AlertButton) => void) => void;

/** Queues alerts, so that only one is open at a time. */
export function alertQueue(open: Open): Alerts {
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
