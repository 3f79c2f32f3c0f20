import { useEffect, useState } from 'react';
import { Animated, Easing, ScrollView, StyleSheet, type TextStyle, View } from 'react-native';
import { isMotionReduced } from '@/core/motion/isMotionReduced';
import { useNativeDriver } from '@/core/motion/nativeDriver';
import { Text } from '@/core/text/Text';

/** Points between the end of the text and its repetition. */
const gap = 25;

/** Milliseconds. */
const scrollTime = 17_000;
const pauseTime = 3000;

/** One line of text that scrolls sideways when it is too long to fit. */
export function Marquee({ children, style }: { children: string; style?: TextStyle }) {
  const [boxWidth, setBoxWidth] = useState(0);
  const [length, setLength] = useState(0);
  const [shift] = useState(() => new Animated.Value(0));
  const isLong = boxWidth > 0 && length > boxWidth + 1;
  const isMoving = isLong && !isMotionReduced();

  useEffect(() => {
    if (!isMoving) return;
    const passing = Animated.loop(
      Animated.sequence([
        Animated.delay(pauseTime),
        Animated.timing(shift, {
          toValue: -(length + gap),
          duration: scrollTime,
          easing: Easing.linear,
          // On the web, lists render no more rows until all interactions have ended.
          isInteraction: false,
          useNativeDriver,
        }),
      ]),
    );
    passing.start();
    return () => {
      passing.stop();
      shift.setValue(0);
    };
  }, [isMoving, length, shift]);

  if (isLong && !isMoving) {
    return (
      <Text accessible numberOfLines={2} style={[style, styles.whole]}>
        {children}
      </Text>
    );
  }
  return (
    // Only a `ScrollView` lets the text take its full width.
    <ScrollView
      contentContainerStyle={!isLong && styles.short}
      horizontal
      onLayout={({ nativeEvent }) => setBoxWidth(nativeEvent.layout.width)}
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      style={styles.window}
    >
      <Animated.View style={[styles.line, { transform: [{ translateX: shift }] }]}>
        <View onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}>
          {/* On Android, a text without `accessible` belongs to the labelled view around it. */}
          <Text accessible style={style}>
            {children}
          </Text>
        </View>
        {isMoving && (
          <Text aria-hidden style={style}>
            {children}
          </Text>
        )}
      </Animated.View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  window: { alignSelf: 'stretch', flexGrow: 0, flexShrink: 0 },
  short: { flexGrow: 1, justifyContent: 'center' },
  line: { flexDirection: 'row', gap },
  whole: { textAlign: 'center' },
});
