/*
 * Draws an average rating as a pill with a star and a number.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

interface Props {
  /** The average rating, in stars. Nothing is rendered for 0. */
  rating?: number;
  style?: StyleProp<ViewStyle>;
}

export function RatingBadge({ rating = 0, style }: Props) {
  // Also catches `NaN`, which would otherwise be shown as text.
  if (!rating) return null;
  // Keeps one decimal even for whole numbers: 4 reads "4.0" and 4.66 reads "4.7".
  return (
    <View style={[styles.pill, style]}>
      <ScaledIcon source={images['final-images/Star-Filled.png']} />
      <Text style={styles.rating}>{rating.toFixed(1)}</Text>
    </View>
  );
}

/**
 * The left and right paddings override the general `padding`, which then counts for the top and
 * bottom.
 */
const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    backgroundColor: colours.reviewStarGrey,
    borderRadius: CorValues.borderRadiusPill,
    flexDirection: 'row',
    gap: 3.2,
    padding: 3.2,
    paddingLeft: 5.3,
    paddingRight: 8,
  },
  rating: textStyle('medium-regular-headingBlack'),
});
