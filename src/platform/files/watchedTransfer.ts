import { downloadFailure } from './failure';

/** Seconds without a byte after which a transfer has failed. */
const patience = 60;

type Transfer<Result> = (signal: AbortSignal, bytesArrived: () => void) => Promise<Result>;

/**
 * Runs a transfer until it ends, is cancelled or falls silent. In the last two cases nobody waits for
 * it any longer: Android's may never say that it has ended.
 */
export async function watchedTransfer<Result>(
  transfer: Transfer<Result>,
  cancelling?: AbortSignal,
): Promise<Result> {
  if (cancelling?.aborted) throw downloadFailure('cancelled');

  const ending = new AbortController();
  const end = () => ending.abort();
  const ended = new Promise<never>((_, reject) => {
    ending.signal.addEventListener('abort', () => reject(new Error('The transfer was given up')));
  });
  // Counted, not read from the clock: while the app sleeps, iOS fetches on without telling it.
  let silentSeconds = 0;
  const timer = setInterval(() => {
    silentSeconds += 1;
    if (silentSeconds > patience) end();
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
