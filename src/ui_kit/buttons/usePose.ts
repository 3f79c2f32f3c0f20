import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from '@/core/motion/nativeDriver';

/** Moves between 0 and 1 as the flag changes, in so many milliseconds, and easing out. */
export function usePose(isOn: boolean, duration: number): Animated.Value {
  const toValue = isOn ? 1 : 0;
  const [pose] = useState(() => new Animated.Value(toValue));
  useEffect(() => {
    const easing = Easing.out(Easing.ease);
    Animated.timing(pose, { toValue, duration, easing, useNativeDriver }).start();
  }, [pose, toValue, duration]);
  return pose;
}
