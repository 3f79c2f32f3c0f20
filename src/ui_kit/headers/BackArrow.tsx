/*
 * Draws the back arrow inside a press area that screen readers announce as "Back". The scale and
 * limits go to the icon, and the remaining props, such as the style and hit slop, go to the area
 * around it. Without `onBack` the arrow is still drawn, but disabled.
 */
import type { Insets, StyleProp, ViewStyle } from 'react-native';
import { PressArea } from '../buttons/PressArea';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';

interface Props {
  onBack?: () => void;
  /** Scale factor for the icon. */
  size?: number;
  /** The icon's maximum width and height, in points. */
  maxSize?: number;
  hitSlop?: number | Insets;
  style: StyleProp<ViewStyle>;
  testID?: string;
}

export function BackArrow({ onBack, size, maxSize, ...area }: Props) {
  return (
    <PressArea aria-label="Back" disabled={!onBack} onPress={onBack} {...area}>
      <ScaledIcon
        maxHeight={maxSize}
        maxWidth={maxSize}
        size={size}
        source={images['final-images/back-arrow.png']}
      />
    </PressArea>
  );
}
