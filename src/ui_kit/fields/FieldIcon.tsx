import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';

const icons = {
  cross: images['final-images/text-input-cc/cross-icon.png'],
  tick: images['final-images/text-input-cc/tick-icon.png'],
  error: images['final-images/text-input-cc/error-icon.png'],
  passwordHidden: images['final-images/text-input-cc/password-hidden-icon.png'],
  passwordVisible: images['final-images/text-input-cc/password-visible-icon.png'],
};

interface Props {
  /** Null renders nothing. */
  icon: keyof typeof icons | null;
  /** What a press does, for screen readers. */
  label: string;
  /** Shows a spinner in place of the icon. */
  loading: boolean;
  onPress: () => void;
  testID?: string;
}

/** The icon button at the right end of a text field. */
export function FieldIcon({ icon, label, loading, onPress, testID }: Props) {
  if (loading) {
    return (
      <View style={styles.end}>
        <ActivityIndicator color={colours.darkIconGrey} size="small" />
      </View>
    );
  }
  if (!icon) return null;
  return (
    <Touchable
      aria-label={label}
      hitSlop={{ top: 14, left: 10, right: 10 }}
      onPress={onPress}
      role="button"
      style={styles.end}
      testID={testID}
    >
      <ScaledIcon source={icons[icon]} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Level with the input's text, below the title.
  end: {
    alignItems: 'center',
    height: 30,
    justifyContent: 'center',
    marginLeft: 8,
    marginTop: 20,
    width: 24,
  },
});
