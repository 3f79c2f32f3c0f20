import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { isMotionReduced } from './isMotionReduced';
import { useNativeDriver } from './nativeDriver';

/** For what covers others: runs from 0 to 1 as it comes, once it is measured, and back as it goes. */
export function useSlide(
  isOpen = true,
  isMeasured = true,
  onGone: () => void = () => {},
): Animated.Value {
  const [slide] = useState(() => new Animated.Value(0));
  const gone = useEffectEvent(onGone);
  useEffect(() => {
    if (isOpen && !isMeasured) return;
    Animated.timing(slide, {
      toValue: isOpen ? 1 : 0,
      duration: isMotionReduced() ? 0 : 220,
      easing: isOpen ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic),
      useNativeDriver,
    }).start(({ finished }) => {
      if (finished && !isOpen) gone();
    });
  }, [slide, isOpen, isMeasured]);
  return slide;
}
