import type { ReactElement } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import type { ScrollEvent } from '@/ui_kit/lists/LoadMoreList';

export type ViewName = 'Feed' | 'Groups' | 'Shows' | 'Lists';

export const viewsOf = (isPodcaster: boolean): ViewName[] =>
  isPodcaster ? ['Feed', 'Groups', 'Shows', 'Lists'] : ['Feed', 'Groups', 'Lists'];

/** Each view renders the profile's header at the top of its own scrolling content. */
export interface Scrolling {
  header: ReactElement;
  headerColour: string;
  onScroll: (event: ScrollEvent) => void;
}

export interface ViewProps extends Scrolling {
  userID: number;
  isOwnAccount: boolean;
  navigation: NavigationHandle;
}

/** The sheets opened by the header's buttons and by the empty states. */
export type Sheet = 'createGroup' | 'createList' | 'tipJarServices' | 'tip';
