import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { useNativeDriver } from '../nativeDriver';
import { colours } from '../theme';

/** Runs from 0 to 1 when a dialog comes in. */
export function useEntrance(): Animated.Value {
  const [entrance] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(entrance, {
      toValue: 1,
      duration: 220,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    }).start();
  }, [entrance]);
  return entrance;
}

/** Dims the screen below a dialog. */
export function Shade({ entrance }: { entrance: Animated.Value }) {
  return <Animated.View style={[styles.shade, { opacity: entrance }]} />;
}

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: `${colours.black}66` },
});
