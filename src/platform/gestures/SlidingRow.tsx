import { type Ref, useEffect, useState } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import type { SlidingRowProps } from './types';

export function SlidingRow({ behind, onOpen, children, ref }: SlidingRowProps) {
  // A screen reader intercepts swipes and can't press covered buttons, so show them beside the row.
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

/** The last known value, so that a newly mounted row has the right layout on its first render. */
let wasOn = false;

function useScreenReader(): boolean {
  const [isOn, setOn] = useState(() => wasOn);
  useEffect(() => {
    const update = (answer: boolean) => {
      wasOn = answer;
      setOn(answer);
    };
    AccessibilityInfo.isScreenReaderEnabled().then(update);
    const listener = AccessibilityInfo.addEventListener('screenReaderChanged', update);
    return () => listener.remove();
  }, []);
  return isOn;
}

const styles = StyleSheet.create({ sideBySide: { flexDirection: 'row' }, row: { flex: 1 } });
