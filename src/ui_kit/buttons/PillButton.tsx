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
  /** `colours.title` overrides this style's colour. */
  titleStyle: TextStyleKey;
  colours: PillColours;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner in place of the title. The button stays pressable. */
  loading?: boolean;
  hitSlop?: Insets;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Rendered after the title. */
  children?: ReactNode;
}

/** The base of all buttons with rounded ends. */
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
      action={title}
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
