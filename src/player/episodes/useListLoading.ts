import { useEffect, useState } from 'react';
import { useSelector } from '@/core/store';

/** Milliseconds after which loading is worth showing. */
const patience = 500;

/** Whether the episodes of this very show are being loaded, and not just for a moment. */
export function useListLoading(podcastID: number | undefined): boolean {
  const isLoading = useSelector(({ episodes, podcasts }) => {
    const { currentPodcastID: id, itunesIDMapCache } = podcasts;
    return episodes.loading && id !== null && Number(itunesIDMapCache[id] ?? id) === podcastID;
  });
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(() => setIsLong(true), patience);
    return () => {
      clearTimeout(timer);
      setIsLong(false);
    };
  }, [isLoading]);
  return isLong;
}
