import { useRef, useState } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  StyleSheet,
  View,
  type ViewProps,
} from 'react-native';
import { useNativeDriver } from '../motion/nativeDriver';

interface Props extends ViewProps {
  /** The view's downward offset in points while it slides in or out. */
  slide: Animated.AnimatedInterpolation<number>;
  onClose: () => void;
  /** Called for a tap that no control inside the view has handled. */
  onTap?: (event: GestureResponderEvent) => void;
}

/** Points that a finger moves down before its touch counts as a pull. */
const slop = 10;

/** A pull of this many points closes the view. */
const pullToClose = 100;

/** The body of a sheet or a menu: it follows a finger that pulls it down, and closes after a long pull. */
export function PullDownView({ slide, onClose, onTap, style, ...view }: Props) {
  const [pulled] = useState(() => new Animated.Value(0));
  const [isPulling, setPulling] = useState(false);
  const start = useRef({ identifier: 0, pageX: 0, pageY: 0 });

  /** Points that the finger has moved down. Of several fingers, only the latest counts. */
  const down = ({ nativeEvent: { identifier, pageY } }: GestureResponderEvent) =>
    identifier === start.current.identifier ? pageY - start.current.pageY : 0;
  const isPull = (event: GestureResponderEvent) =>
    down(event) > Math.max(slop, Math.abs(event.nativeEvent.pageX - start.current.pageX));

  const noteStart = ({ nativeEvent: { identifier, pageX, pageY } }: GestureResponderEvent) => {
    start.current = { identifier, pageX, pageY };
    return false;
  };
  const follow = (event: GestureResponderEvent) => {
    if (!isPulling && !isPull(event)) return;
    setPulling(true);
    pulled.setValue(Math.max(0, down(event) - slop));
  };
  const springBack = () => {
    setPulling(false);
    Animated.spring(pulled, { toValue: 0, useNativeDriver }).start();
  };
  const release = (event: GestureResponderEvent) => {
    if (down(event) >= pullToClose) {
      setPulling(false);
      onClose();
    } else {
      springBack();
      if (!isPulling && Math.abs(down(event)) <= slop) onTap?.(event);
    }
  };

  // iOS doesn't cancel a touch when a list starts to scroll, so the outer view then ends the pull.
  const yieldToLists = { onScrollShouldSetResponder: () => isPulling };

  return (
    <View {...yieldToLists} style={styles.boxless}>
      <View
        onMoveShouldSetResponder={isPull}
        onResponderMove={follow}
        onResponderRelease={release}
        onResponderTerminate={springBack}
        // Claim the touch at its start: otherwise `Modal` claims it and never releases it.
        onStartShouldSetResponder={() => true}
        onStartShouldSetResponderCapture={noteStart}
        style={[styles.boxless, isPulling && styles.unclickable]}
      >
        <Animated.View
          {...view}
          style={[style, { transform: [{ translateY: Animated.add(slide, pulled) }] }]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  boxless: {
    // Creates no native view. On Android and iOS, a native view that is the responder stops the
    // lists inside it from scrolling.
    display: 'contents',
    // On the web, selecting text with the mouse would end the pull.
    userSelect: 'none',
  },
  // On the web, a pull that ends on a button would click it.
  unclickable: { pointerEvents: 'none' },
});
