import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type Insets,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/core/text/Text';
import { type TextStyleKey, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { CommonStyles } from '../CommonStyles';

export interface PillColours {
  fill: string;
  title: string;
  border: string;
  spinner: string;
}

export const pillColours = (fill: string, title: string, border = fill): PillColours => ({
  fill,
  title,
  border,
  spinner: title,
});

interface Props {
  title: string;
  /** Its colour gives way to that of `colours`. */
  titleStyle: TextStyleKey;
  colours: PillColours;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner in place of the title; it can be pressed all the same. */
  loading?: boolean;
  hitSlop?: Insets;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Follows the title. */
  children?: ReactNode;
}

/** What the buttons with round ends have in common. */
export function PillButton({
  title,
  titleStyle,
  colours,
  onPress,
  disabled = false,
  loading = false,
  hitSlop,
  style,
  testID,
  children,
}: Props) {
  return (
    <Touchable
      aria-busy={loading}
      aria-label={title}
      disabled={disabled}
      hitSlop={hitSlop}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [
        CommonStyles.pillButton,
        styles.button,
        { backgroundColor: colours.fill, borderColor: colours.border },
        pressed && styles.pressed,
        style,
      ]}
      testID={testID}
    >
      {loading ? (
        <ActivityIndicator color={colours.spinner} size="small" />
      ) : (
        <Text style={[textStyle(titleStyle), styles.title, { color: colours.title }]}>{title}</Text>
      )}
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'stretch', borderWidth: 1, minHeight: 48, paddingHorizontal: 8 },
  pressed: { opacity: 0.75 },
  title: { flexShrink: 1, textAlign: 'center' },
});
