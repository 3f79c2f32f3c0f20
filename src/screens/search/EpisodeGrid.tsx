import { StyleSheet, View } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { TilePlaceholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import type { LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { CoverTile, coverWidth } from '@/ui_kit/tiles/CoverTile';

interface Tile {
  id: number;
  image?: string;
  mainTitle?: string;
  semiTitle?: string;
  recommender?: string;
  influencer?: boolean;
}

interface Props<Row> {
  rows: readonly Row[];
  loadStatus: LoadStatus;
  tileOf: (row: Row) => Tile;
  onPress: (row: Row) => void;
  /** Changes the empty state to "Coming Soon...". */
  isOfPodcaster?: boolean;
}

/**
 * Room for two titles of two lines each. All tiles get the same height: otherwise, when a tile is
 * removed and the rest move up, the list could give a row the height of a shorter tile.
 */
const titlesHeight = 72;

/** Episodes in three columns. */
export function EpisodeGrid<Row>({ rows, loadStatus, tileOf, onPress, isOfPodcaster }: Props<Row>) {
  // Each tile is centred in its column. This margin aligns the outer covers with the page's
  // padding.
  const margin = 1.5 * CorValues.padding - AppManager.getPercentageWidth(25 - 0.75 * coverWidth);
  const renderTile = (row: Row) => {
    const { id, image = '', ...texts } = tileOf(row);
    const height =
      AppManager.getPercentageWidth(coverWidth) + titlesHeight + (texts.recommender ? 16 : 0);
    return (
      <CoverTile
        {...texts}
        coverImage={image}
        itemID={row}
        itemPressed={onPress}
        style={[styles.tile, { height }]}
      />
    );
  };
  return (
    <RowList
      columns={3}
      loadStatus={loadStatus}
      empty={isOfPodcaster ? comingSoon : nothingHere}
      failure="The episodes could not be loaded."
      keyOf={(row) => tileOf(row).id}
      listContainerStyles={{ paddingHorizontal: margin, paddingTop: CorValues.padding }}
      placeholder={
        <View style={{ marginHorizontal: -margin }}>
          <TilePlaceholders count={15} />
        </View>
      }
      renderRow={renderTile}
      rows={rows}
    />
  );
}

const comingSoon = (
  <EmptyState
    big
    heading="Coming Soon..."
    imageBackgroundColour={colours.playedColor}
    imageSource={images['final-images/cartoon-microphone-icon.png']}
  />
);
const nothingHere = <EmptyState big heading="Nothing here..." subTitle="Stay tuned." />;

const styles = StyleSheet.create({ tile: { alignSelf: 'center' } });
