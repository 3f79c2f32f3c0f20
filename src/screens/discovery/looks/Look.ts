import type { ReactElement } from 'react';
import type { NavigationHandle } from '@/core/navigation';

/** How the entries of a list are drawn, in a card and on the page behind it. */
export interface Look<Row> {
  /** They stand side by side, not one under the other. */
  isCarousel?: boolean;
  keyOf: (row: Row) => number | string;
  /** Those that have nothing to show are left out. */
  isShown?: (row: Row) => boolean;
  draw: (row: Row, navigation: NavigationHandle) => ReactElement;
  /** Of one entry, and exactly as large. */
  placeholder: ReactElement;
}
