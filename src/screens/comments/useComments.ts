import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import type { Comments } from '@/core/navigation/params';
import { useSelector } from '@/core/store';
import { useCached } from '@/server/caches/useCached';
import { useLoader } from '@/ui_kit/loading/useLoader';
import { enableLoadData, loadCommentIDs, trackComments } from './commentRequests';

/** The comments of a post, kept up to date while their page is in view. */
export function useComments({ id, comment_ids, comment_data }: Comments['feedItem']) {
  const isFocused = useIsFocused();
  const connection = useSelector(({ apiConnectionCount }) => apiConnectionCount);
  const status = useSelector(({ commentsStatus }) => commentsStatus);

  // Before the first loading, so that no comment falls between the list and the news.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new connection knows of no tracking
  useLayoutEffect(() => {
    if (!isFocused) return;
    enableLoadData(true);
    return trackComments(id);
  }, [id, isFocused, connection]);

  const { value, state, reason, loadPage } = useLoader(id, () => loadCommentIDs(id));
  const reload = () => loadPage(1);

  // A request under way ends first: when comments come faster than responses, starting a new request
  // for each would discard every response.
  const isDue = isFocused && status?.commentsUpdated && state !== 'loading';
  const catchUp = useEffectEvent(reload);
  useEffect(() => {
    if (isDue) catchUp();
  }, [isDue]);

  return {
    rows: useCached('commentsDataCache', value ?? comment_ids),
    /** Until the server has told, what the post says. */
    count: value?.length ?? (comment_ids?.length || comment_data?.comment_count || 0),
    isGone: (commentID: number) => value?.includes(commentID) === false,
    state,
    reason,
    tryAgain: reload,
  };
}
