import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import type { PodcastSearchResult } from '@/server/directorySearch';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { Cover } from '@/ui_kit/tiles/Cover';
import { CoverTile } from '@/ui_kit/tiles/CoverTile';
import { TileGrid } from '@/ui_kit/tiles/TileGrid';
import type { EpisodeSearchMatch } from '../records';
import { resultRow } from '../SearchResultStyles';

interface ShowProps {
  navigation: NavigationHandle;
  shows: PodcastSearchResult[];
}

/** Show results, in three columns. */
export function ShowTiles({ navigation, shows }: ShowProps) {
  const open = (itunesID: number | string) =>
    AppManager.gotoPage(navigablePages.podcastDetails, { itunesID }, false, navigation);

  if (shows.length === 0) return <NothingFound heading="No shows found." />;
  return (
    <TileGrid>
      {shows.map(({ itunesID, image, title }) => (
        <CoverTile
          coverImage={image}
          itemID={itunesID}
          itemPressed={open}
          key={itunesID}
          mainTitle={title}
        />
      ))}
    </TileGrid>
  );
}

interface EpisodeProps {
  navigation: NavigationHandle;
  episodes: EpisodeSearchMatch[];
}

export function EpisodeRows({ navigation, episodes }: EpisodeProps) {
  const open = (episodeID: number) =>
    AppManager.gotoPage(navigablePages.episodeDetails, { episodeID }, false, navigation);

  if (episodes.length === 0) return <NothingFound heading="No episodes found." />;
  return episodes.map(({ episode_id, image, title, parent_podcast_title }) => (
    <EpisodeSearchRow
      coverImage={image ?? ''}
      itemID={episode_id}
      itemPressed={open}
      key={episode_id}
      mainTitle={parent_podcast_title}
      semiTitle={title}
    />
  ));
}

interface RowProps {
  itemID: number;
  itemPressed: (episodeID: number) => void;
  coverImage: string;
  mainTitle?: string;
  semiTitle?: string;
}

/** An episode in the search results, with its show's title above its own. */
function EpisodeSearchRow({ itemID, itemPressed, coverImage, mainTitle, semiTitle }: RowProps) {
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

const NothingFound = ({ heading }: { heading: string }) => (
  <EmptyState
    big
    heading={heading}
    imageSource={images['final-images/search-icon-black.png']}
    style={styles.nothing}
    subTitle="Try a different search"
  />
);

const styles = StyleSheet.create({
  row: { ...resultRow, paddingVertical: 10 },
  texts: { flex: 1, gap: 2 },
  nothing: { height: 160 },
});
