import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { isMotionReduced } from './isMotionReduced';
import { useNativeDriver } from './nativeDriver';

/**
 * The entrance animation of an overlay: runs from 0 to 1 once it is open and measured, and back to
 * 0 when it closes. `onClosed` is called when the closing animation has finished.
 */
export function useSlide(
  isOpen = true,
  isMeasured = true,
  onClosed: () => void = () => {},
): Animated.Value {
  const [slide] = useState(() => new Animated.Value(0));
  const notifyClosed = useEffectEvent(onClosed);
  useEffect(() => {
    if (isOpen && !isMeasured) return;
    Animated.timing(slide, {
      toValue: isOpen ? 1 : 0,
      duration: isMotionReduced() ? 0 : 220,
      easing: isOpen ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic),
      useNativeDriver,
    }).start(({ finished }) => {
      if (finished && !isOpen) notifyClosed();
    });
  }, [slide, isOpen, isMeasured]);
  return slide;
}
