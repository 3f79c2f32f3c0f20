import { Animated, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import { usePulse } from './usePulse';

interface Props {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

/** A pulsing grey block in place of content that is loading. Hidden from screen readers. */
export function Placeholder({ width = '100%', height = 16, radius = 4, style }: Props) {
  const pulse = usePulse();
  const box = { backgroundColor: colours.hiddenReviewGrey, borderRadius: radius, height, width };
  return <Animated.View aria-busy aria-hidden style={[box, pulse, style]} />;
}
