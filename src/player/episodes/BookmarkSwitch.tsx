import type { Insets, StyleProp, ViewStyle } from 'react-native';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

interface Props {
  isBookmarked: boolean;
  onPress: () => void;
  /** Scale factor for the icon. */
  size?: number;
  hitSlop?: Insets | number;
  style?: StyleProp<ViewStyle>;
}

export const BookmarkSwitch = ({
  isBookmarked,
  size = 0.9,
  hitSlop = { bottom: 11, left: 7, right: 14, top: 11 },
  ...props
}: Props) => (
  <PressArea
    aria-checked={isBookmarked}
    aria-label="Bookmark"
    hitSlop={hitSlop}
    role="switch"
    {...props}
  >
    <ScaledIcon size={size} source={isBookmarked ? set : unset} />
  </PressArea>
);

const set = images['final-images/bookmarkact-icon-feed.png'];
const unset = images['final-images/bookmark-icon-feed.png'];
