import { StyleSheet, View } from 'react-native';
import { getPercentageWidth } from '@/core/device/window';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { Placeholder } from '@/ui_kit/Placeholder';
import { coverWidth, tileWidth } from '@/ui_kit/tiles/CoverTile';
import { resultRow } from './SearchResultStyles';
import { TileGrid } from './TileGrid';

/** Grey shapes in the places of results that are still to come. */

const times = (count: number) => Array.from({ length: count }, (_, index) => index);

export const SuggestionPlaceholders = () => (
  <View aria-label="Searching" role="progressbar">
    {times(15).map((index) => (
      <Placeholder height={18} key={index} style={styles.suggestion} width="90%" />
    ))}
  </View>
);

export const SectionPlaceholders = () => (
  <View aria-label="Searching" role="progressbar">
    <HeadingPlaceholder />
    <TileGrid>
      {times(9).map((index) => (
        <View key={index} style={[styles.tile, { width: getPercentageWidth(tileWidth) }]}>
          <Placeholder
            height={getPercentageWidth(coverWidth)}
            width={getPercentageWidth(coverWidth)}
          />
          <Placeholder height={14} width={getPercentageWidth(20)} />
        </View>
      ))}
    </TileGrid>
    <HeadingPlaceholder />
    <RowPlaceholders count={1} />
  </View>
);

const HeadingPlaceholder = () => (
  <View style={CommonStyles.sectionHeading}>
    <Placeholder height={20} width={140} />
    <Placeholder height={16} width={60} />
  </View>
);

export const RowPlaceholders = ({ count }: { count: number }) =>
  times(count).map((index) => (
    <View key={index} style={styles.row}>
      <Placeholder height={50} width={50} />
      <View style={styles.texts}>
        <Placeholder height={14} width="100%" />
        <Placeholder height={14} width="79%" />
      </View>
    </View>
  ));

const styles = StyleSheet.create({
  suggestion: { alignSelf: 'center', marginVertical: 15 },
  tile: { alignItems: 'center', gap: 8, marginBottom: 24 },
  row: { ...resultRow, paddingVertical: 15 },
  texts: { flex: 1, gap: 8 },
});
