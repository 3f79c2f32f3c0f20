import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { rankChangeSize } from './leaderboardStyles';

interface Props {
  currentPosition?: number;
  /** Missing, or 0, for a row that wasn't ranked before. */
  lastPosition?: number | null;
}

const moves = {
  Up: images['final-images/leaderboard/up-arrow.png'],
  Down: images['final-images/leaderboard/down-arrow.png'],
};

/** Shows how far a row has moved up or down since the previous ranking. */
export function RankChangeBox({ currentPosition, lastPosition }: Props) {
  if (!lastPosition) {
    return (
      <View style={styles.box}>
        <Text style={styles.text}>New</Text>
      </View>
    );
  }
  const gain = lastPosition - (currentPosition ?? lastPosition);
  if (gain === 0) {
    return (
      <View accessible aria-label="Unchanged" role="img" style={styles.box}>
        <Text style={styles.dash}>-</Text>
      </View>
    );
  }
  const [move, distance] = [gain > 0 ? 'Up' : 'Down', Math.abs(gain)] as const;
  return (
    <View accessible aria-label={`${move} ${distance}`} role="img" style={styles.box}>
      <ScaledIcon source={moves[move]} />
      <Text style={styles.text}>{distance}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    backgroundColor: colours.backgroundGrey,
    borderRadius: CorValues.borderRadius,
    flexDirection: 'row',
    gap: 3,
    height: rankChangeSize,
    justifyContent: 'center',
    minWidth: rankChangeSize,
    paddingHorizontal: 2,
  },
  text: textStyle('medium-regular-black'),
  dash: textStyle('24-regular-black'),
});
