import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import type { Comments } from '@/core/navigation/params';
import { useSelector } from '@/core/store';
import { useCached } from '@/server/caches/useCached';
import { useLoader } from '@/ui_kit/loading/useLoader';
import { enableLoadData, loadCommentIDs, trackComments } from './commentRequests';

/** The comments of a post, kept up to date while the page is focused. */
export function useComments({ id, comment_ids, comment_data }: Comments['feedItem']) {
  const isFocused = useIsFocused();
  const connection = useSelector(({ apiConnectionCount }) => apiConnectionCount);
  const status = useSelector(({ commentsStatus }) => commentsStatus);

  // Subscribes before the first request, so that no comment is missed between the two.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new connection must subscribe again
  useLayoutEffect(() => {
    if (!isFocused) return;
    enableLoadData(true);
    return trackComments(id);
  }, [id, isFocused, connection]);

  const { value, state, reason, loadPage } = useLoader(id, () => loadCommentIDs(id));
  const reload = () => loadPage(1);

  // Waits for the request in flight: when comments arrive faster than responses, starting a new
  // request for each would discard every response.
  const needsReload = isFocused && status?.commentsUpdated && state !== 'loading';
  const reloadStale = useEffectEvent(reload);
  useEffect(() => {
    if (needsReload) reloadStale();
  }, [needsReload]);

  // The server refuses the comments of a post that the user may no longer see, so cached ones go too.
  const ids = value ?? (reason === undefined ? comment_ids : []);
  return {
    rows: useCached('commentsDataCache', ids),
    /** Falls back to the post's own count until the response arrives. */
    count: value?.length ?? (comment_ids?.length || comment_data?.comment_count || 0),
    isDeleted: (commentID: number) => value?.includes(commentID) === false,
    state,
    reason,
    tryAgain: reload,
  };
}
