/*
 * Shows the title of a section and, if `link` is given, a pressable text next to it. The window's
 * width picks only the title's size; the link looks the same in both cases.
 */
import { StyleSheet, View } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { CommonStyles } from '../CommonStyles';

export interface SectionHeadingProps {
  title: string;
  /** The title's maximum number of lines; 2 by default. */
  lines?: number;
  /** A link to the full list that the section previews. */
  link?: { title: string; onPress: () => void; isBold?: boolean; colour?: string };
}

/** The heading above a few rows or a carousel. */
export function SectionHeading({ title, lines = 2, link }: SectionHeadingProps) {
  // The size becomes part of the style's name: a narrow window gives `large-bold-black`, other
  // windows `extraLarge-bold-black`.
  const size = useNarrowWindow() ? 'large' : 'extraLarge';
  // The link's label includes the section's title, because several sections may share a link text:
  // "See all" above "New" is read as "See all: New". `link.colour` comes last in the style array,
  // so it overrides the blue.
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
              link.colour && { color: link.colour },
            ]}
          >
            {link.title}
          </Text>
        </PressArea>
      )}
    </View>
  );
}

/**
 * Views don't shrink by default in React Native. The title has to, so that a long one wraps
 * instead of pushing the link away.
 */
const styles = StyleSheet.create({ line: { gap: 12 }, title: { flexShrink: 1 } });
