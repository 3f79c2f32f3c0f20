import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { textStyle } from '@/core/theme';
import type { PictureSource } from '../images/AppImage';
import { CallToAction, type CallToActionProps } from './CallToAction';
import { EmptyBlock } from './EmptyBlock';

interface Props extends CallToActionProps {
  imageSource?: PictureSource | null;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Invites the user to begin something, such as a group. */
export const CallToActionPanel = ({ imageSource = null, style, ...action }: Props) => (
  <EmptyBlock big imageSource={imageSource} style={style}>
    <CallToAction
      {...action}
      lineStyle={styles.line}
      textStyle={textStyle('extraLarge-bold-linkBlue')}
    />
  </EmptyBlock>
);

const styles = StyleSheet.create({ line: { paddingVertical: 24 } });
