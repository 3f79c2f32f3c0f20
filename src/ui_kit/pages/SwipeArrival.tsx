import type { RefObject } from 'react';
import type { SceneRendererProps } from 'react-native-tab-view';

export interface SwipeArrivalProps extends Pick<SceneRendererProps, 'position'> {
  current: number;
  /** True while the pages are settling after the finger has lifted. */
  isReleased: RefObject<boolean>;
  onArrived: (index: number) => void;
}

/** Not needed natively, where the pager reports the new page promptly. See the `.web` file. */
export const SwipeArrival = (_: SwipeArrivalProps) => null;
