import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { counted } from '@/ui_kit/format/counted';
import { ListenersSummary } from './ListenersSummary';
import { type ListenedTo, openListeners } from './openListeners';
import { RatingBadge } from './RatingBadge';

interface Props extends ListenedTo {
  pictures?: string[];
  /** The average rating, in stars. */
  rating: number;
  ratingCount: number;
  navigation?: NavigationHandle | null;
}

/** An episode's listeners and its rating. Pressing either opens the listeners page. */
export function EpisodeFooter({ pictures, rating, ratingCount, navigation, ...listened }: Props) {
  if (!listened.count && !rating) return null;
  return (
    <View style={styles.footer}>
      {listened.count > 0 && (
        <ListenersSummary {...listened} navigation={navigation} pictures={pictures} />
      )}
      {rating > 0 && (
        <PressArea
          hitSlop={10}
          onPress={() => openListeners(listened, navigation)}
          style={styles.rating}
        >
          <RatingBadge rating={rating} />
          {ratingCount > 0 && (
            <Text style={textStyle('medium-regular-headingBlack')}>
              {counted(ratingCount, 'Rating')}
            </Text>
          )}
        </PressArea>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  rating: { alignItems: 'center', flexDirection: 'row', gap: 6, marginLeft: 'auto' },
});
