/*
 * Draws a pressable line with an icon, a label and a forward arrow. It knows nothing about
 * sharing: `ShareEntries` supplies the action, including its logging.
 */
import { type ImageRequireSource, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

interface Props {
  label: string;
  icon: ImageRequireSource;
  onPress: () => void;
}

/** One entry of the share menu. */
export const ShareRow = ({ label, icon, onPress }: Props) => (
  <PressArea onPress={onPress} style={styles.row}>
    <ScaledIcon source={icon} />
    <Text style={styles.label}>{label}</Text>
    <ScaledIcon source={images['final-images/share-popup/forward-arrow-icon.png']} />
  </PressArea>
);

/**
 * The label's `flex: 1` keeps the arrow at the right edge, and `minHeight` lets the row grow with
 * a tall label.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    minHeight: 54,
    paddingHorizontal: CorValues.padding,
  },
  label: { ...textStyle('large-semiBold-black'), flex: 1 },
});
