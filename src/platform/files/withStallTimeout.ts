import { downloadFailure } from './failure';

/** Seconds without data after which a transfer fails. */
const stallTimeout = 60;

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
  // Counts ticks instead of reading the clock: iOS downloads without progress events while the app
  // is suspended.
  let silentSeconds = 0;
  const timer = setInterval(() => {
    silentSeconds += 1;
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
