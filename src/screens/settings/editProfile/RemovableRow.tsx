/*
 * Lays out one list entry as two separate press areas, a title and a bin. It holds no state, so
 * the caller has to take the entry out of its list after `onRemove`.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

interface Props {
  title: string;
  /**
   * When undefined, the title is still drawn, but its press area is disabled.
   */
  onPress?: () => void;
  onRemove: () => void;
}

/** A claimed show or a tip jar, with a remove button. */
export const RemovableRow = ({ title, onPress, onRemove }: Props) => (
  <View style={styles.row}>
    <PressArea disabled={!onPress} onPress={onPress} style={styles.title}>
      <Text numberOfLines={1} style={textStyle('large-semiBold-headingBlack')}>
        {title}
      </Text>
    </PressArea>
    <PressArea aria-label={`Remove ${title}`} onPress={onRemove} style={styles.bin}>
      <ScaledIcon source={images['final-images/trash-icon.png']} />
    </PressArea>
  </View>
);

/**
 * `flex: 1` gives the title the width that the bin leaves over, so a long title is shortened
 * instead of pushing the bin out.
 */
const styles = StyleSheet.create({
  row: {
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    marginHorizontal: CorValues.padding,
    minHeight: 52,
  },
  title: { flex: 1, justifyContent: 'center' },
  bin: { alignItems: 'flex-end', justifyContent: 'center', minWidth: 44 },
});
