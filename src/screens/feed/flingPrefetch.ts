import type { NativeScrollEvent } from 'react-native';
import * as AppManager from '@/services/AppManager';

/** How many posts to prefetch for a fling of the list; 0 if none are needed yet. */
export function postsForFling(event: NativeScrollEvent): number {
  const velocity = Math.round(event.velocity?.y ?? 0);
  const height = Math.round(event.contentSize.height);

  if (AppManager.platformIsIOS()) {
    const target = Math.round(event.targetContentOffset?.y ?? 0);
    return velocity > 1 && target > 1000 && target >= 0.6 * height ? 4 * velocity : 0;
  }

  // Android reports the finger's velocity, which is negative when scrolling down, and no target
  // offset.
  const speed = -velocity;
  const offset = Math.round(event.contentOffset.y);
  if (speed <= 4 || offset <= 150 || offset < 0.5 * height) return 0;
  return speed <= 8 ? 2 * speed : speed;
}
