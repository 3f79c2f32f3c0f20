import { type Ref, useEffect, useState } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import type { SlidingRowProps } from './types';

export function SlidingRow({ behind, onOpen, children, ref }: SlidingRowProps) {
  // A screen reader has the swipes for itself, and can't press what is covered.
  return useScreenReader() ? (
    <View style={styles.sideBySide}>
      <View style={styles.row}>{children}</View>
      {behind}
    </View>
  ) : (
    <Swipeable
      onSwipeableWillOpen={onOpen}
      overshootRight={false}
      ref={ref as Ref<SwipeableMethods>}
      renderRightActions={() => behind}
    >
      {children}
    </Swipeable>
  );
}

/** The last answer, so that a row which is scrolled into view has its shape at once. */
let wasOn = false;

function useScreenReader(): boolean {
  const [isOn, setOn] = useState(() => wasOn);
  useEffect(() => {
    const hear = (answer: boolean) => {
      wasOn = answer;
      setOn(answer);
    };
    AccessibilityInfo.isScreenReaderEnabled().then(hear);
    const listener = AccessibilityInfo.addEventListener('screenReaderChanged', hear);
    return () => listener.remove();
  }, []);
  return isOn;
}

const styles = StyleSheet.create({ sideBySide: { flexDirection: 'row' }, row: { flex: 1 } });
