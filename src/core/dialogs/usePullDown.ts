import { useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { useNativeDriver } from '../motion/nativeDriver';

/** Points that a sheet is pulled down before it closes. */
const pullToClose = 100;

/** Lets a sheet follow a finger that pulls it down, and closes it when that went far enough. */
export function usePullDown(close: () => void) {
  const [pulled] = useState(() => new Animated.Value(0));
  const isPulling = useRef(false);
  const springBack = () => Animated.spring(pulled, { toValue: 0, useNativeDriver }).start();
  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dx, dy }) => dy > 8 && dy > Math.abs(dx),
    onPanResponderGrant: () => {
      isPulling.current = true;
    },
    onPanResponderMove: (_, { dy }) => pulled.setValue(Math.max(0, dy)),
    onPanResponderRelease: (_, { dy }) => {
      setTimeout(() => {
        isPulling.current = false;
      });
      if (dy >= pullToClose) close();
      else springBack();
    },
    onPanResponderTerminate: () => {
      isPulling.current = false;
      springBack();
    },
  });
  return { pulled, isPulling, handlers: panHandlers };
}
