import { AppState } from 'react-native';
import { downloadFailure } from './failure';

/** Seconds without data after which a transfer fails. */
const stallTimeout = 60;

/** The additional seconds that a transfer has after a return from the background. */
const graceAfterReturn = 180;

type Transfer<Result> = (signal: AbortSignal, bytesArrived: () => void) => Promise<Result>;

/**
 * Runs a transfer until it finishes, is cancelled or stalls. In the last two cases this rejects
 * without waiting for the transfer, whose promise may never settle on Android.
 */
export async function withStallTimeout<Result>(
  transfer: Transfer<Result>,
  cancelling?: AbortSignal,
): Promise<Result> {
  if (cancelling?.aborted) throw downloadFailure('cancelled');

  const ending = new AbortController();
  const end = () => ending.abort();
  const ended = new Promise<never>((_, reject) => {
    ending.signal.addEventListener('abort', () => reject(new Error('The transfer was given up')));
  });
  // iOS reports no progress while the app is in the background, nor at once after the return. Counts
  // ticks instead of reading the clock, because iOS may also suspend the app.
  let silentSeconds = 0;
  const timer = setInterval(() => {
    silentSeconds = AppState.currentState === 'background' ? -graceAfterReturn : silentSeconds + 1;
    if (silentSeconds > stallTimeout) end();
  }, 1000);
  const bytesArrived = () => {
    silentSeconds = 0;
  };

  cancelling?.addEventListener('abort', end);
  try {
    return await Promise.race([ended, transfer(ending.signal, bytesArrived)]);
  } finally {
    clearInterval(timer);
    cancelling?.removeEventListener('abort', end);
  }
}
