import type { CommentsStatus } from './caches/records';

/** A new comment status: the arguments that are given, over the record, over the defaults. */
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
