import { StyleSheet } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import type { PodcastSearchResult } from '@/server/directorySearch';
import * as AppManager from '@/services/AppManager';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { CoverTile } from '@/ui_kit/tiles/CoverTile';
import { TileGrid } from '@/ui_kit/tiles/TileGrid';
import type { EpisodeSearchMatch } from '../records';
import { EpisodeSearchRow } from './EpisodeSearchRow';

interface ShowProps {
  navigation: NavigationHandle;
  shows: PodcastSearchResult[];
}

/** Show results, in three columns. */
export function ShowTiles({ navigation, shows }: ShowProps) {
  const open = (show: { itunesID: number | string }) =>
    AppManager.gotoPage(navigablePages.podcastDetails, show, false, navigation);

  if (shows.length === 0) return <NothingFound heading="No shows found." />;
  return (
    <TileGrid>
      {shows.map(({ itunesID, image, title }) => (
        <CoverTile
          coverImage={image}
          itemID={{ itunesID }}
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
  const open = ({ episodeID }: { episodeID: number }) =>
    AppManager.gotoPage(navigablePages.episodeDetails, { episodeID }, false, navigation);

  if (episodes.length === 0) return <NothingFound heading="No episodes found." />;
  return episodes.map(({ episode_id, podcast_id, image, title, parent_podcast_title }) => (
    <EpisodeSearchRow
      coverImage={image ?? ''}
      itemID={{ episodeID: episode_id, podcastID: podcast_id }}
      itemPressed={open}
      key={episode_id}
      mainTitle={parent_podcast_title}
      semiTitle={title}
    />
  ));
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

const styles = StyleSheet.create({ nothing: { height: 160 } });
