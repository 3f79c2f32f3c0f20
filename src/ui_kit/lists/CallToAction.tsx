import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import type { PictureSource } from '../images/AppImage';
import { ScaledIcon } from '../images/ScaledIcon';
import { PressArea } from '../PressArea';

export interface CallToActionProps {
  heading?: string;
  /** The text of the line that can be pressed. */
  subTitle?: string;
  icon?: PictureSource;
}

interface Props extends CallToActionProps {
  onPress: () => void;
  lineStyle: StyleProp<ViewStyle>;
  textStyle: StyleProp<TextStyle>;
}

/** What an empty block says, and the line that takes the user to something to fill it with. */
export const CallToAction = ({ heading, subTitle, icon, onPress, ...its }: Props) => (
  <>
    {heading ? <Text style={styles.heading}>{heading}</Text> : null}
    {subTitle ? (
      <PressArea onPress={onPress} style={[styles.line, its.lineStyle]}>
        {icon !== undefined && <ScaledIcon source={icon} style={styles.icon} />}
        <Text style={[its.textStyle, styles.text]}>{subTitle}</Text>
      </PressArea>
    ) : null}
  </>
);

const styles = StyleSheet.create({
  heading: {
    ...textStyle('large-regular-tabTextGrey'),
    marginTop: CorValues.halfPadding,
    textAlign: 'center',
  },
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
