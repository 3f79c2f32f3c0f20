import type { ReactElement } from 'react';
import type { NavigationHandle } from '@/core/navigation';

/** How to render the entries of a list, in a card and on the page that the card links to. */
export interface Look<Row> {
  /** Lays the entries out horizontally instead of vertically. */
  isCarousel?: boolean;
  keyOf: (row: Row) => number | string;
  /** Filters out entries that have nothing to show. */
  isShown?: (row: Row) => boolean;
  renderEntry: (row: Row, navigation: NavigationHandle) => ReactElement;
  /** The placeholder for one entry, of exactly the same size. */
  placeholder: ReactElement;
}
