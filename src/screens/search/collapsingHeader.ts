import { Animated } from 'react-native';
import { isMotionReduced } from '@/core/motion/isMotionReduced';
import { useNativeDriver } from '@/core/motion/nativeDriver';
import { tabHeight } from './SearchResultStyles';

/** The scroll offset, in points, at which the mode tabs are fully collapsed. */
const collapsedAt = 250;

/** The header's `translateY` for a scroll offset. The search field always stays visible. */
export const headerPosition = (scrolled: Animated.Value) =>
  scrolled.interpolate({
    inputRange: [0, collapsedAt],
    outputRange: [0, -tabHeight],
    extrapolate: 'clamp',
  });

/** Animates the header to a new offset, for when one list replaces another. */
export function animateHeaderTo(scrolled: Animated.Value, offset: number): void {
  const toValue = Math.min(offset, collapsedAt);
  if (isMotionReduced()) scrolled.setValue(toValue);
  else Animated.timing(scrolled, { toValue, duration: 200, useNativeDriver }).start();
}
