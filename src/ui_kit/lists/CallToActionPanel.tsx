import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Text } from '@/core/Text';
import { CorValues, textStyle } from '@/core/theme';
import type { PictureSource } from '../images/AppImage';
import { CallToActionLine } from './CallToActionLine';
import { EmptyBlock } from './EmptyBlock';

interface Props {
  imageSource?: PictureSource | null;
  heading?: string;
  /** The text of the line that can be pressed. */
  subTitle?: string;
  icon?: PictureSource;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Invites the user to begin something, such as a group. */
export const CallToActionPanel = ({
  imageSource = null,
  heading,
  subTitle,
  icon,
  onPress,
  style,
}: Props) => (
  <EmptyBlock big imageSource={imageSource} style={style}>
    <Text style={styles.heading}>{heading}</Text>
    <CallToActionLine
      icon={icon}
      onPress={onPress}
      style={styles.line}
      text={subTitle}
      textStyle={textStyle('extraLarge-bold-linkBlue')}
    />
  </EmptyBlock>
);

const styles = StyleSheet.create({
  heading: {
    ...textStyle('large-regular-tabTextGrey'),
    marginTop: CorValues.halfPadding,
    textAlign: 'center',
  },
  line: { paddingVertical: 24 },
});
