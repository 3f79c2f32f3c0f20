import { useRef, useState } from 'react';
import {
  PanResponder,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';

interface Props<Value extends string> {
  choices: readonly { value: Value; label: string }[];
  chosen: Value;
  onChoose: (value: Value) => void;
  /** The wheel's name for screen readers. */
  label: string;
}

const rowHeight = 40;
const fullHeight = 5 * rowHeight;

/**
 * Keeps a drag on the wheel from pulling down the sheet around it. These handlers belong inside the
 * scroll view: a responder around a scroll view stops it from scrolling on a phone.
 */
const keepsDrags = PanResponder.create({
  onStartShouldSetPanResponder: () => true,
  // A smaller move is still a tap on a row.
  onMoveShouldSetPanResponder: (_, { dy }) => dy > 8,
  onPanResponderTerminationRequest: () => false,
  onShouldBlockNativeResponder: () => false,
}).panHandlers;

/**
 * A wheel picker: a short snapping list whose middle row is selected. It shrinks where its parent has
 * no room for all rows.
 */
export function Wheel<Value extends string>({ choices, chosen, onChoose, label }: Props<Value>) {
  const list = useRef<ScrollViewInstance>(null);
  const [height, setHeight] = useState(fullHeight);
  /** The room above and below the middle row. */
  const margin = (height - rowHeight) / 2;
  const turnTo = (index: number, animated: boolean) =>
    list.current?.scrollTo({ y: index * rowHeight, animated });
  const chosenIndex = choices.findIndex(({ value }) => value === chosen);

  // The list also scrolls by itself, to a row that a screen reader or a keyboard has moved to.
  const isTurned = useRef(false);
  const startTurning = () => {
    isTurned.current = true;
  };
  const stopTurning = () => {
    isTurned.current = false;
  };

  return (
    <View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={styles.window}
    >
      <View style={[styles.middle, { top: margin }]} />
      <ScrollView
        aria-label={label}
        decelerationRate="fast"
        onContentSizeChange={() => turnTo(chosenIndex, false)}
        onMomentumScrollEnd={stopTurning}
        onScroll={({ nativeEvent }) => {
          const choice = choices[Math.round(nativeEvent.contentOffset.y / rowHeight)];
          if (isTurned.current && choice && choice.value !== chosen) onChoose(choice.value);
        }}
        onScrollBeginDrag={startTurning}
        // A browser reports no drags.
        {...{ onTouchMove: startTurning, onWheel: startTurning }}
        ref={list}
        role="radiogroup"
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        snapToInterval={rowHeight}
        style={snapping}
      >
        <View {...keepsDrags} style={{ paddingVertical: margin }}>
          {choices.map(({ value, label: text }, index) => (
            <Touchable
              aria-checked={value === chosen}
              key={value}
              // The middle row must be the chosen one again when the keyboard has left the wheel.
              onBlur={() => turnTo(chosenIndex, false)}
              onFocus={stopTurning}
              onPress={() => {
                stopTurning();
                onChoose(value);
                turnTo(index, true);
              }}
              role="radio"
              style={[styles.row, snapPoint]}
            >
              <Text style={value === chosen ? styles.chosen : styles.other}>{text}</Text>
            </Touchable>
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

// The CSS equivalent of `snapToInterval`; native platforms ignore these styles.
const snapping = { scrollSnapType: 'y mandatory' } as ViewStyle;
const snapPoint = { scrollSnapAlign: 'center' } as ViewStyle;

const styles = StyleSheet.create({
  window: { flexShrink: 1, height: fullHeight, marginVertical: 12, minHeight: rowHeight },
  middle: {
    backgroundColor: colours.lightestGrey,
    borderRadius: 8,
    height: rowHeight,
    left: 24,
    position: 'absolute',
    right: 24,
  },
  row: { alignItems: 'center', height: rowHeight, justifyContent: 'center' },
  chosen: textStyle('username-semiBold-headingBlack'),
  other: textStyle('large-regular-iconGrey'),
});
