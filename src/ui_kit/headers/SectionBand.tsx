/*
 * Renders a coloured band with a section's title and, if there is one, a description below it. The
 * capitals are made from the text itself, so callers can pass the title in normal case.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';

interface Props {
  title: string;
  description?: string;
  /**
   * The background of the whole band, the header grey unless given.
   */
  colour?: string;
}

/** A full-width section heading in capitals. */
export const SectionBand = ({ title, description, colour = colours.headerGrey }: Props) => (
  <View style={[styles.band, { backgroundColor: colour }]}>
    <Text role="heading" style={styles.title}>
      {title.toUpperCase()}
    </Text>
    {description && <Text style={textStyle('medium-regular-darkTextGrey')}>{description}</Text>}
  </View>
);

const styles = StyleSheet.create({
  band: { gap: 2, paddingHorizontal: CorValues.padding, paddingVertical: 12 },
  title: { ...textStyle('medium-bold-headingBlack'), letterSpacing: 0.5 },
});
