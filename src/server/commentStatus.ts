import type { CommentsStatus } from './caches/records';

/** Builds a comment status. A null argument falls back to `status`, then to the default. */
export function updateCommentStatus(
  status: Partial<CommentsStatus> | null,
  feedID: number | null,
  commentsUpdated: boolean | null,
  cacheVersionNumber: number | null,
): CommentsStatus {
  return {
    feedID: feedID ?? status?.feedID ?? 0,
    commentsUpdated: commentsUpdated ?? status?.commentsUpdated ?? true,
    cacheVersionNumber: cacheVersionNumber ?? status?.cacheVersionNumber ?? 0,
  };
}
