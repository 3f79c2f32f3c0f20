import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Text } from '@/core/Text';
import type { PictureSource } from '../images/AppImage';
import { ScaledIcon } from '../images/ScaledIcon';
import { PressArea } from '../PressArea';

interface Props {
  icon?: PictureSource;
  text?: string;
  textStyle: StyleProp<TextStyle>;
  style: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** The line of an empty block that takes the user to something to fill it with. */
export const CallToActionLine = ({ icon, text, textStyle, style, onPress }: Props) => (
  <PressArea onPress={onPress} style={[styles.line, style]}>
    {icon !== undefined && <ScaledIcon source={icon} style={styles.icon} />}
    <Text style={[textStyle, styles.text]}>{text}</Text>
  </PressArea>
);

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  icon: { marginBottom: 3, marginRight: 10 },
  text: {
    flexShrink: 1,
    lineHeight: 18,
    // The line is lower than its letters, whose tails Android would cut off.
    marginVertical: -3,
    paddingVertical: 3,
    textAlign: 'center',
  },
});
