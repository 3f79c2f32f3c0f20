import { useRef } from 'react';
import {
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
  /** What is chosen, for screen readers. */
  label: string;
}

const rowHeight = 40;
const rowsAround = 2;

/** A short list that turns under the finger; the row in its middle is the chosen one. */
export function Wheel<Value extends string>({ choices, chosen, onChoose, label }: Props<Value>) {
  const list = useRef<ScrollViewInstance>(null);
  const turnTo = (index: number, animated: boolean) =>
    list.current?.scrollTo({ y: index * rowHeight, animated });
  const place = choices.findIndex(({ value }) => value === chosen);

  return (
    // It keeps its touches to itself: else turning it down would pull the sheet down that it lies in.
    <View
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onStartShouldSetResponder={() => true}
      style={styles.window}
    >
      <View style={styles.middle} />
      <ScrollView
        aria-label={label}
        contentContainerStyle={styles.rows}
        decelerationRate="fast"
        onLayout={() => turnTo(place, false)}
        onScroll={({ nativeEvent }) => {
          const choice = choices[Math.round(nativeEvent.contentOffset.y / rowHeight)];
          if (choice && choice.value !== chosen) onChoose(choice.value);
        }}
        ref={list}
        role="radiogroup"
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        snapToInterval={rowHeight}
        style={snapping}
      >
        {choices.map(({ value, label: text }, index) => (
          <Touchable
            aria-checked={value === chosen}
            key={value}
            onPress={() => turnTo(index, true)}
            role="radio"
            style={[styles.row, snapPoint]}
          >
            <Text style={value === chosen ? styles.chosen : styles.other}>{text}</Text>
          </Touchable>
        ))}
      </ScrollView>
    </View>
  );
}

// A browser's ways to say the same; phones pass over them.
const snapping = { scrollSnapType: 'y mandatory' } as ViewStyle;
const snapPoint = { scrollSnapAlign: 'center' } as ViewStyle;

const styles = StyleSheet.create({
  window: { height: (2 * rowsAround + 1) * rowHeight, marginVertical: 12 },
  middle: {
    backgroundColor: colours.lightestGrey,
    borderRadius: 8,
    height: rowHeight,
    left: 24,
    position: 'absolute',
    right: 24,
    top: rowsAround * rowHeight,
  },
  rows: { paddingVertical: rowsAround * rowHeight },
  row: { alignItems: 'center', height: rowHeight, justifyContent: 'center' },
  chosen: textStyle('username-semiBold-headingBlack'),
  other: textStyle('large-regular-iconGrey'),
});
