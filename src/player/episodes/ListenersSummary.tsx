import type { NavigationHandle } from '@/core/navigation';
import { counted } from '@/ui_kit/format/counted';
import { AvatarStack } from '@/ui_kit/people/AvatarStack';
import { type ListenedTo, openListeners } from './openListeners';

interface Props extends Partial<ListenedTo> {
  /** Paths of the listeners' profile pictures; there may be fewer than `count`. */
  pictures?: string[];
  navigation?: NavigationHandle | null;

  // Not used by the app yet.

  disableOnPress?: boolean;
}

/** The first listeners' pictures and the listener count. A press opens the listeners page. */
export function ListenersSummary({
  count = 0,
  pictures = [],
  disableOnPress = false,
  itemID,
  itemType = 'episode',
  navigation,
}: Props) {
  if (pictures.length === 0 && count === 0) return null;
  return (
    <AvatarStack
      disabled={disableOnPress || !itemID || count === 0}
      onPress={() => openListeners({ itemType, itemID, count }, navigation)}
      people={count || pictures.length}
      pictures={pictures}
      text={counted(count, 'Listener')}
    />
  );
}
