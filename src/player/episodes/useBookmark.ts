import { useEffect, useState } from 'react';
import { dispatch, useSelector } from '@/core/store';
import { bookmarkEpisode } from '@/state/feed/FeedActionCreators';

/**
 * Whether an episode is bookmarked, and what changes that. It begins with what the episode's record
 * says and follows each change, here or elsewhere: not every list has its records changed.
 */
export function useBookmark(episodeID: number | undefined, recorded: boolean) {
  const changed = useSelector(({ episodes: { episodeBookmarkSyncState: last } }) =>
    last.episodeID === episodeID ? last.isBookmarked : null,
  );
  const [isBookmarked, setIsBookmarked] = useState(recorded);
  useEffect(() => setIsBookmarked(recorded), [recorded]);
  useEffect(() => {
    if (changed !== null) setIsBookmarked(changed);
  }, [changed]);

  const toggle = () => {
    if (episodeID === undefined) return;
    dispatch(bookmarkEpisode({ episode_id: episodeID, is_bookmarked: !isBookmarked }));
  };
  return [isBookmarked, toggle] as const;
}
