import { useImperativeHandle, useState } from 'react';
import { Animated, Easing, PanResponder, StyleSheet, View, type ViewStyle } from 'react-native';
import type { SlidingRowProps } from './types';

/** Horizontal distance in points after which a touch is a drag. */
const dragStart = 10;

export function SlidingRow({ behind, onOpen, children, ref }: SlidingRowProps) {
  const [width, setWidth] = useState(0);
  const [isOpen, setOpen] = useState(false);
  const [isDragged, setDragged] = useState(false);
  const [shift] = useState(() => new Animated.Value(0));

  const settle = (opens: boolean) => {
    setDragged(false);
    setOpen(opens);
    if (opens) onOpen();
    Animated.timing(shift, {
      toValue: opens ? -width : 0,
      duration: 160,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    }).start();
  };
  useImperativeHandle(ref, () => ({ openRight: () => settle(true), close: () => settle(false) }));

  const shiftAfter = (dx: number) => Math.max(-width, Math.min(0, dx - (isOpen ? width : 0)));
  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => isOpen,
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => -dx > Math.max(dragStart, Math.abs(dy)),
    onPanResponderGrant: () => setDragged(true),
    onPanResponderMove: (_, { dx }) => shift.setValue(shiftAfter(dx)),
    onPanResponderRelease: (_, { dx }) => settle(dx < 0 && shiftAfter(dx) < -width / 2),
    onPanResponderTerminate: () => settle(false),
  });

  return (
    <View style={styles.frame}>
      <Animated.View
        {...panHandlers}
        style={[styles.row, draggable, { transform: [{ translateX: shift }] }]}
      >
        {children}
        {/* Without this overlay, the end of a drag would click the row. */}
        {(isOpen || isDragged) && <View style={StyleSheet.absoluteFill} />}
      </Animated.View>
      <View
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={styles.behind}
      >
        {behind}
      </View>
    </View>
  );
}

/** Leaves vertical drags to the browser, and prevents text selection during horizontal ones. */
const draggable = { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle;

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  // The row comes first in the DOM for the tab order, but must still cover its actions.
  row: { zIndex: 1 },
  behind: { bottom: 0, flexDirection: 'row', position: 'absolute', right: 0, top: 0 },
});
