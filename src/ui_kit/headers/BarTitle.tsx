/*
 * Renders a header's title as a heading for screen readers, in one of two text styles picked by
 * the width of the window. The caller's `style` comes last, so it can override parts of either.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { Text } from '@/core/text/Text';
import { type TextStyleKey, textStyle } from '@/core/theme';

interface Props {
  children?: string;
  usual?: TextStyleKey;
  /** The text style in a narrow window. */
  small?: TextStyleKey;
  style?: StyleProp<TextStyle>;
}

export function BarTitle({
  children,
  usual = 'headerTitle-bold-black',
  small = 'plainHeaderTitle-bold-black',
  style,
}: Props) {
  const isNarrow = useNarrowWindow();
  return (
    <Text role="heading" style={[isNarrow ? textStyle(small) : textStyle(usual), style]}>
      {children}
    </Text>
  );
}
