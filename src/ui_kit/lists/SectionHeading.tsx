import { type ColorValue, StyleSheet, View } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { CommonStyles } from '../CommonStyles';
import { colourOf } from '../tiles/TileTitles';

export interface SectionHeadingProps {
  title: string;
  /** At most; two when left out. */
  lines?: number;
  /** The way to all that the section shows the first of. */
  link?: { title: string; onPress: () => void; isBold?: boolean; colour?: ColorValue };
}

/** The line over a few rows or a carousel. */
export function SectionHeading({ title, lines = 2, link }: SectionHeadingProps) {
  const size = useNarrowWindow() ? 'large' : 'extraLarge';
  return (
    <View style={[CommonStyles.sectionHeading, styles.line]}>
      <Text
        numberOfLines={lines}
        role="heading"
        style={[textStyle(`${size}-bold-black`), styles.title]}
      >
        {title}
      </Text>
      {link && (
        <PressArea aria-label={`${link.title}: ${title}`} hitSlop={13} onPress={link.onPress}>
          <Text
            style={[
              textStyle(link.isBold ? 'large-bold-linkBlue' : 'large-semiBold-linkBlue'),
              colourOf(link.colour),
            ]}
          >
            {link.title}
          </Text>
        </PressArea>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ line: { gap: 12 }, title: { flexShrink: 1 } });
