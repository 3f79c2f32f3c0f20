import { useEffect } from 'react';
import { Animated, Easing } from 'react-native';
import { isMotionReduced } from '@/core/motion/isMotionReduced';

const opacity = new Animated.Value(1);
let subscribers = 0;

const fadeTo = (toValue: number) =>
  Animated.timing(opacity, {
    toValue,
    duration: 1000,
    easing: Easing.inOut(Easing.quad),
    useNativeDriver: true,
  });
const pulse = Animated.loop(Animated.sequence([fadeTo(0.5), fadeTo(1)]));

/** A slowly pulsing opacity. All mounted callers share one animation, so they pulse in sync. */
export function usePulse() {
  useEffect(() => {
    subscribers += 1;
    if (subscribers === 1 && !isMotionReduced()) pulse.start();
    return () => {
      subscribers -= 1;
      if (subscribers === 0) pulse.reset();
    };
  }, []);
  return { opacity };
}
