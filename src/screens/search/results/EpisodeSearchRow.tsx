import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { Cover } from '@/ui_kit/tiles/Cover';
import { resultRow } from '../SearchResultStyles';

interface Props<ID> {
  itemID: ID;
  itemPressed: (itemID: ID) => void;
  coverImage: string;
  mainTitle?: string;
  semiTitle?: string;
}

/** An episode in the search results, with its show's title above its own. */
export function EpisodeSearchRow<ID>({
  itemID,
  itemPressed,
  coverImage,
  mainTitle,
  semiTitle,
}: Props<ID>) {
  const size = Math.min(CorValues.episodeResultImage, AppManager.getPercentageWidth(16));
  return (
    <PressArea onPress={() => itemPressed(itemID)} style={styles.row}>
      <Cover borderRadius={size / 5} resizeMode="cover" size={size} uri={coverImage} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={textStyle('large-bold-black')}>
          {mainTitle}
        </Text>
        <Text numberOfLines={2} style={textStyle('medium-regular-headingBlack')}>
          {semiTitle}
        </Text>
      </View>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  row: { ...resultRow, paddingVertical: 10 },
  texts: { flex: 1, gap: 2 },
});
