import { searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { openSearchTab } from '@/state/discovery/openSearchTab';
import type { PictureSource } from '../images/AppImage';
import { EmptyState, type EmptyStateProps } from './EmptyState';

interface Props extends Omit<EmptyStateProps, 'action' | 'imageBackgroundColour' | 'isQuiet'> {
  /** Shown before `subTitle`, which here is the label of the action. */
  icon?: PictureSource;
  /** The action: "share" opens the podcast search, "list" creates a list. */
  type?: 'share' | 'list';
  /** Needed for "share". */
  navigation?: NavigationHandle;

  // Not used by the app yet.

  /** Needed for "list". */
  listPopUpShow?: () => void;
}

/** A quiet `EmptyState` whose action searches for podcasts or creates a list. */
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
