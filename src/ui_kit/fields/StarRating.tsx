import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { showWarning } from '@/core/logging';
import { Touchable } from '@/core/touch/Touchable';
import { counted } from '../format/counted';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';

interface Props {
  rating?: number;
  onPress?: (stars: number) => void;
  starSize?: number;
  /** Points between two stars. */
  starPadding?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

const starCounts = [1, 2, 3, 4, 5];

/** Five stars that show a rating, and set it unless they are disabled. */
export function StarRating({
  rating = 0,
  onPress = () => showWarning('@Review Stars: No Function Provided'),
  starSize = 0.5,
  starPadding = 8,
  disabled = false,
  style,
}: Props) {
  const row = [styles.row, { gap: starPadding }, style];
  const star = (stars: number) => (
    <ScaledIcon size={starSize} source={rating > stars - 1 ? lit : unlit} />
  );

  if (disabled) {
    return (
      <View accessible aria-label={`${rating} of 5 stars`} role="img" style={row}>
        {starCounts.map((stars) => (
          <View key={stars}>{star(stars)}</View>
        ))}
      </View>
    );
  }
  return (
    <View role="radiogroup" style={row}>
      {starCounts.map((stars) => (
        <Touchable
          aria-checked={Math.ceil(rating) === stars}
          aria-label={counted(stars, 'star')}
          hitSlop={{ top: 12, bottom: 12, left: starPadding / 2, right: starPadding / 2 }}
          key={stars}
          onPress={() => onPress(stars)}
          role="radio"
        >
          {star(stars)}
        </Touchable>
      ))}
    </View>
  );
}

const lit = images['final-images/review-star-icon-active.png'];
const unlit = images['final-images/review-star-icon.png'];

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
