export type LoadState =
  /** The first page is loading. */
  | 'loading'
  /** The user has pulled to refresh. */
  | 'refreshing'
  | 'loadingMore'
  | 'ready'
  | 'failed'
  /** A later page failed to load. */
  | 'loadMoreFailed';

/**
 * Loading state and retry for one resource or list. This folder's hooks return it; `RowList` and
 * `Pending` render it.
 */
export interface LoadStatus {
  state: LoadState;
  /** The server's error message, if the server rejected the request. */
  reason?: string;
  /** Retries the request that failed. */
  tryAgain: () => void;
  /** Undefined when there are no more pages. */
  loadMore?: () => void;
  /** The number of rows loaded, including those that the screen filters out. */
  loadedCount?: number;
}

export const isPending = ({ state }: Pick<LoadStatus, 'state'>): boolean =>
  state === 'loading' || state === 'refreshing' || state === 'loadingMore';

export const hasFailed = ({ state }: Pick<LoadStatus, 'state'>): boolean =>
  state === 'failed' || state === 'loadMoreFailed';
