import { useEffect } from 'react';
import { Animated, Easing } from 'react-native';
import { isMotionReduced } from '@/core/motion/isMotionReduced';

const opacity = new Animated.Value(1);
let followers = 0;

const fadeTo = (toValue: number) =>
  Animated.timing(opacity, {
    toValue,
    duration: 1000,
    easing: Easing.inOut(Easing.quad),
    useNativeDriver: true,
  });
const breathing = Animated.loop(Animated.sequence([fadeTo(0.5), fadeTo(1)]));

/** A slowly pulsing opacity. All mounted callers share one animation, so they pulse in sync. */
export function usePulse() {
  useEffect(() => {
    followers += 1;
    if (followers === 1 && !isMotionReduced()) breathing.start();
    return () => {
      followers -= 1;
      if (followers === 0) breathing.reset();
    };
  }, []);
  return { opacity };
}
