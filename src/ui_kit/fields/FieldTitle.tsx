import { Animated, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { useAnimatedToggle } from '../buttons/useAnimatedToggle';

interface Props {
  text: string;
  /** The input refers to this id in `aria-labelledby`. */
  nativeID: string;
  /** True floats the title above the input's text; false puts it where a placeholder would be. */
  isUp: boolean;
  /** The left offset, in points. */
  indent: number;
}

export function FieldTitle({ text, nativeID, isUp, indent }: Props) {
  const translateY = useAnimatedToggle(isUp, 120).interpolate({
    inputRange: [0, 1],
    outputRange: [25, 0],
  });
  return (
    <Animated.View style={[styles.title, { left: indent, transform: [{ translateY }] }]}>
      <Text
        nativeID={nativeID}
        numberOfLines={1}
        style={textStyle(isUp ? 'large-regular-headingBlack' : 'large-regular-textGrey')}
      >
        {text}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // `right` leaves room for the field's icon.
  title: { height: 20, justifyContent: 'center', position: 'absolute', right: 32, top: 0 },
});
