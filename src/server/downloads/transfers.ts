/** Hears of the end of a download, once: with the path of the audio, or with nothing when it failed. */
export type DownloadDone = (audioPath?: string) => void;

export interface Transfer {
  /** Aborted when the transfer ends before its time. */
  signal: AbortSignal;
  /** False as soon as it has ended, also when the same episode is being downloaded anew. */
  isPending(): boolean;
  end(audioPath?: string): void;
}

/** The transfers of this run of the app, by episode. */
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
