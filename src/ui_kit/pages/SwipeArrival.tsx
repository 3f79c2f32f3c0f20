import type { RefObject } from 'react';
import type { SceneRendererProps } from 'react-native-tab-view';

export interface SwipeArrivalProps extends Pick<SceneRendererProps, 'position'> {
  current: number;
  /** Whether the pages move by themselves after a swipe. */
  isReleased: RefObject<boolean>;
  onArrived: (index: number) => void;
}

/** A phone tells by itself, and in time, which page a swipe has brought. */
export const SwipeArrival = (_: SwipeArrivalProps) => null;
