import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

interface Props {
  isBookmarked: boolean;
  onPress: () => void;
  /** Scale factor for the icon. */
  size?: number;
}

/** The bookmark toggle at the end of a card's controls. */
export const BookmarkSwitch = ({ isBookmarked, onPress, size = 0.9 }: Props) => (
  <PressArea
    aria-checked={isBookmarked}
    aria-label="Bookmark"
    hitSlop={margin}
    onPress={onPress}
    role="switch"
  >
    <ScaledIcon size={size} source={isBookmarked ? set : unset} />
  </PressArea>
);

const set = images['final-images/bookmarkact-icon-feed.png'];
const unset = images['final-images/bookmark-icon-feed.png'];
const margin = { bottom: 11, left: 7, right: 14, top: 11 };
