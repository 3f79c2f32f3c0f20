import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { PillButton, pillColours } from '../buttons/PillButton';
import { useOnReconnect } from './useOnReconnect';

interface Props {
  /** A sentence that says what could not be loaded. */
  title: string;
  /** The server's error message. */
  reason?: string;
  onRetry: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A load error with a retry button. It also retries by itself when the connection is back. */
export function LoadFailed({
  title,
  reason = 'Please check your connection.',
  onRetry,
  style,
}: Props) {
  useOnReconnect(onRetry);
  return (
    <View aria-live="polite" style={[styles.box, style]}>
      <Text style={styles.title}>{title}</Text>
      {reason ? <Text style={styles.reason}>{reason}</Text> : null}
      <PillButton
        colours={buttonColours}
        onPress={onRetry}
        style={styles.button}
        title="Try again"
        titleStyle="large-semiBold"
      />
    </View>
  );
}

const buttonColours = pillColours(colours.followButtonYellow, colours.black);

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 8, padding: 24 },
  title: { ...textStyle('extraLarge-bold-headingBlack'), textAlign: 'center' },
  reason: { ...textStyle('large-regular-darkTextGrey'), textAlign: 'center' },
  button: { alignSelf: 'center', marginTop: 12, minWidth: 160 },
});
