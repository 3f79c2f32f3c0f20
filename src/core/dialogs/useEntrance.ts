import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

/** Runs from 0 to 1 when a dialog comes in. */
export function useEntrance(): Animated.Value {
  const [entrance] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(entrance, {
      toValue: 1,
      duration: 220,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    }).start();
  }, [entrance]);
  return entrance;
}
