import { searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { openSearchTab } from '@/state/discovery/openSearchTab';
import type { PictureSource } from '../images/AppImage';
import { EmptyState, type EmptyStateProps } from './EmptyState';

interface Props extends Omit<EmptyStateProps, 'action' | 'imageBackgroundColour' | 'isQuiet'> {
  /** In front of `subTitle`, which is the line that can be pressed here. */
  icon?: PictureSource;
  /** What a press does: "share" looks for podcasts, "list" makes a list. */
  type?: 'share' | 'list';
  /** Needed for "share". */
  navigation?: NavigationHandle;
  /** Needed for "list". */
  listPopUpShow?: () => void;
}

/** The quiet empty state that offers one of two ways to fill the list. */
export function EmptyStatePanel({
  subTitle,
  icon,
  type,
  navigation,
  listPopUpShow,
  ...block
}: Props) {
  const onPress = () => {
    if (type === 'share' && navigation) openSearchTab(navigation, searchPageModes.podcasts);
    if (type === 'list') listPopUpShow?.();
  };
  const action = subTitle && block.heading !== '' ? { title: subTitle, icon, onPress } : undefined;
  return <EmptyState {...block} action={action} isQuiet />;
}
