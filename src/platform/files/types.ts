/** "page" means that the response was a web page instead of the file. */
export type DownloadFailureKind = 'http' | 'page' | 'space' | 'cancelled' | 'network';

/** What `download` rejects with. */
export type DownloadFailure = Error & {
  kind: DownloadFailureKind;
  /** The HTTP status, for the kind "http". */
  status?: number;
};

export type DownloadOptions = {
  headers?: Record<string, string>;
  /** Receives the fraction downloaded, from 0 to 1. */
  onProgress?: (share: number) => void;
  signal?: AbortSignal;
  /** Runs when the file has arrived. It isn't stored before this resolves. */
  beforeStoring?: () => Promise<void>;
  /** For a file that arrives within seconds. In the background an iPhone loads it at once. */
  isSmall?: boolean;
};

export type Files = {
  /** A path without a trailing slash. */
  documentsFolder: string;
  /**
   * The current path, or file URL, of a file whose path was saved earlier: iOS moves the documents
   * folder on each update of the app. Anything else is returned as it is.
   */
  currentPath(saved: string): string;
  /**
   * Downloads a URL to a path atomically, creating folders as needed. Fails after a minute without
   * data in the foreground. If a phone cuts off the connection in the background, starts again when
   * the app is back.
   */
  download(address: string, path: string, options?: DownloadOptions): Promise<void>;
  /** Deletes what an earlier run of the app has left of downloads that its end interrupted. */
  removeInterrupted(): Promise<void>;
  /** Does nothing if the file doesn't exist, just like `removeFolder`. */
  remove(path: string): Promise<void>;
  removeFolder(path: string): Promise<void>;
  /**
   * A URL for showing a stored file, valid until the app exits. Null if the file is
   * missing.
   */
  urlOf(path: string): Promise<string | null>;
  /** The same for playing a sound file, whose extension may be wrong. */
  soundURLOf(path: string): Promise<string | null>;
};
