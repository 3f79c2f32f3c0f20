/**
 * Called once when a download ends: with the audio path, or with undefined if it didn't complete.
 */
export type DownloadDone = (audioPath?: string) => void;

export interface Transfer {
  /** Aborted when the transfer is cancelled or fails. */
  signal: AbortSignal;
  /** False once this transfer has ended, even if the same episode is being downloaded again. */
  isPending(): boolean;
  end(audioPath?: string): void;
}

/** The running transfers, by episode id. */
const transfers = new Map<number, Transfer>();

export const isTransferring = (episodeID: number): boolean => transfers.has(episodeID);

export function beginTransfer(episodeID: number, done?: DownloadDone): Transfer {
  const cancelling = new AbortController();
  const transfer: Transfer = {
    signal: cancelling.signal,
    isPending: () => transfers.get(episodeID) === transfer,
    end(audioPath) {
      if (!transfer.isPending()) return;
      transfers.delete(episodeID);
      if (!audioPath) cancelling.abort();
      done?.(audioPath);
    },
  };
  transfers.set(episodeID, transfer);
  return transfer;
}

export const stopTransfer = (episodeID: number): void => transfers.get(episodeID)?.end();

export function stopAllTransfers(): void {
  for (const transfer of [...transfers.values()]) transfer.end();
}
