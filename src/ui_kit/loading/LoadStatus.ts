export type LoadState =
  /** The first page is on its way. */
  | 'loading'
  /** The user has asked for it anew. */
  | 'refreshing'
  | 'loadingMore'
  | 'ready'
  | 'failed'
  /** A further page didn't come. */
  | 'loadMoreFailed';

/** How the loading of something goes. The hooks of this folder give one; `RowList` draws it. */
export interface LoadStatus {
  state: LoadState;
  /** What the server says to a failure, when it is the server that refuses. */
  reason?: string;
  /** Asks again for what didn't come. */
  tryAgain: () => void;
  /** Missing when there is no more. */
  loadMore?: () => void;
  /** How many rows have come, with those that the screen leaves out. */
  loadedCount?: number;
}

export const isPending = ({ state }: Pick<LoadStatus, 'state'>): boolean =>
  state === 'loading' || state === 'refreshing' || state === 'loadingMore';

export const hasFailed = ({ state }: Pick<LoadStatus, 'state'>): boolean =>
  state === 'failed' || state === 'loadMoreFailed';
