import { useEffect, useState } from 'react';
import { useSelector } from '@/core/store';
import { showSlot } from '@/state/slots';

/** In milliseconds. Shorter loads show no spinner. */
const spinnerDelay = 500;

/** True once this show's episodes have been loading for longer than `spinnerDelay`. */
export function useListLoading(podcastID: number | undefined): boolean {
  const isLoading = useSelector((state) => {
    const { episodes, podcasts } = showSlot.seenOnTop(state);
    const { currentPodcastID: id, itunesIDMapCache } = podcasts;
    return episodes.loading && id !== null && Number(itunesIDMapCache[id] ?? id) === podcastID;
  });
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(() => setIsLong(true), spinnerDelay);
    return () => {
      clearTimeout(timer);
      setIsLong(false);
    };
  }, [isLoading]);
  return isLong;
}
