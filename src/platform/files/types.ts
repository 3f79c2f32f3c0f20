/** "page" is a web page that has come in the place of the file. */
export type DownloadFailureKind = 'http' | 'page' | 'space' | 'cancelled' | 'network';

/** What `download` rejects with. */
export type DownloadFailure = Error & {
  kind: DownloadFailureKind;
  /** The answer's status, for the kind "http". */
  status?: number;
};

export type DownloadOptions = {
  headers?: Record<string, string>;
  /** Share of the file received, from 0 to 1. */
  onProgress?: (share: number) => void;
  signal?: AbortSignal;
};

export type Files = {
  /** Path without a slash at its end. */
  documentsFolder: string;
  /**
   * Keeps what the address answers under the path, whole or not at all, and makes the folders it needs.
   * It fails after a minute without a byte.
   */
  download(address: string, path: string, options?: DownloadOptions): Promise<void>;
  /** Nothing happens when there is no such file; the same for a folder. */
  remove(path: string): Promise<void>;
  removeFolder(path: string): Promise<void>;
  exists(path: string): Promise<boolean>;
  /** The address under which a kept file can be played or shown during this run; null when it isn't there. */
  addressOf(path: string): Promise<string | null>;
};
