import { Animated } from 'react-native';
import { isMotionReduced } from '@/core/motion/isMotionReduced';
import { useNativeDriver } from '@/core/motion/nativeDriver';
import { tabHeight } from './SearchResultStyles';

/** Points of scrolling that fold the mode tabs away. */
const foldedAt = 250;

/** Where the header lies when the list below it is scrolled so far. The search field always stays. */
export const headerPosition = (scrolled: Animated.Value) =>
  scrolled.interpolate({
    inputRange: [0, foldedAt],
    outputRange: [0, -tabHeight],
    extrapolate: 'clamp',
  });

/** For a list that comes in place of another one. */
export function glideTo(scrolled: Animated.Value, offset: number): void {
  const toValue = Math.min(offset, foldedAt);
  if (isMotionReduced()) scrolled.setValue(toValue);
  else Animated.timing(scrolled, { toValue, duration: 200, useNativeDriver }).start();
}
