import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { colours } from '@/core/theme';
import { PillButton, pillColours } from './PillButton';

interface Props {
  onCancel?: () => void;
  onCreate?: () => void;
  cancelTitle?: string;
  createTitle?: string;
  /** Shows a spinner in the right button, which stays pressable: the caller must ignore repeats. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A cancel button and a main button, side by side at the bottom of a panel. */
export function TwoButtonFooter({
  onCancel,
  onCreate,
  cancelTitle = 'Cancel',
  createTitle = 'Create',
  loading,
  style,
}: Props) {
  const titleStyle = useNarrowWindow() ? 'large-bold-white' : 'extraLarge-bold-white';
  return (
    <View style={[styles.foot, style]}>
      <PillButton
        colours={pale}
        onPress={onCancel}
        style={styles.half}
        title={cancelTitle}
        titleStyle={titleStyle}
      />
      <PillButton
        colours={dark}
        loading={loading}
        onPress={onCreate}
        style={styles.half}
        title={createTitle}
        titleStyle={titleStyle}
      />
    </View>
  );
}

const pale = pillColours(colours.white, colours.headingBlack, colours.buttonGrey);
const dark = pillColours(colours.buttonGrey, colours.white);

const styles = StyleSheet.create({
  foot: { flexDirection: 'row', gap: 5, marginTop: 'auto' },
  half: { flex: 1 },
});
