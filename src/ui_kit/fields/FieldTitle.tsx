import { Animated, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { usePose } from '../buttons/usePose';

interface Props {
  text: string;
  /** The field names itself by it. */
  nativeID: string;
  /** Above the field's text; otherwise in its place. */
  isUp: boolean;
  /** Points that the text starts further right. */
  indent: number;
}

export function FieldTitle({ text, nativeID, isUp, indent }: Props) {
  const translateY = usePose(isUp, 120).interpolate({ inputRange: [0, 1], outputRange: [25, 0] });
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
  // It ends before the icon at the right.
  title: { height: 20, justifyContent: 'center', position: 'absolute', right: 32, top: 0 },
});
