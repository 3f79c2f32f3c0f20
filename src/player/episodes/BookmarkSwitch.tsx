import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { PressArea } from '@/ui_kit/PressArea';

interface Props {
  isBookmarked: boolean;
  onPress: () => void;
}

/** At the end of a card's controls. */
export const BookmarkSwitch = ({ isBookmarked, onPress }: Props) => (
  <PressArea
    aria-checked={isBookmarked}
    aria-label="Bookmark"
    hitSlop={margin}
    onPress={onPress}
    role="switch"
  >
    <ScaledIcon size={0.9} source={isBookmarked ? set : unset} />
  </PressArea>
);

const set = images['final-images/bookmarkact-icon-feed.png'];
const unset = images['final-images/bookmark-icon-feed.png'];
const margin = { bottom: 11, left: 7, right: 14, top: 11 };
