import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from '@/core/motion/nativeDriver';

/** A value that eases to 1 when `isOn` and to 0 otherwise, over `duration` milliseconds. */
export function useAnimatedToggle(isOn: boolean, duration: number): Animated.Value {
  const toValue = isOn ? 1 : 0;
  const [progress] = useState(() => new Animated.Value(toValue));
  useEffect(() => {
    const easing = Easing.out(Easing.ease);
    Animated.timing(progress, { toValue, duration, easing, useNativeDriver }).start();
  }, [progress, toValue, duration]);
  return progress;
}
