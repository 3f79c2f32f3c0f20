import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { formatTimestamp } from '@/core/text/dateHelpers';
import * as AppManager from '@/services/AppManager';
import type { LeaderboardCategory, LeaderboardShowRow } from '@/state/charts/records';
import type { DiscoveryEpisode, EditorialList, InTheKnowPerson } from '@/state/discovery/records';
import {
  CarouselTile,
  CarouselTilePlaceholder,
  TileCover,
  tileSize,
} from '@/ui_kit/tiles/CarouselTile';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';
import { ChartRow, ChartRowPlaceholder } from '../../charts/ChartRow';
import { categoryName } from '../../charts/categoryName';
import { ChartEpisodeRow, ChartShowRow, shorten } from '../../charts/rows';
import { InTheKnowBlock, InTheKnowPlaceholder } from './InTheKnowBlock';
import type { Look } from './Look';

const episodeKey = ({ episode_id }: DiscoveryEpisode) => episode_id;

const openEpisode = ({ episode_id: episodeID }: DiscoveryEpisode, navigation: NavigationHandle) =>
  AppManager.gotoPage(navigablePages.episodeDetails, { episodeID }, false, navigation);

export const episodeRows: Look<DiscoveryEpisode> = {
  keyOf: episodeKey,
  renderEntry: (episode, navigation) => (
    <ChartEpisodeRow episode={episode} navigation={navigation} />
  ),
  placeholder: <ChartRowPlaceholder />,
};

export const datedEpisodeRows: Look<DiscoveryEpisode> = {
  keyOf: episodeKey,
  renderEntry: (episode, navigation) => (
    <ChartRow
      image={episode.image}
      onPress={() => openEpisode(episode, navigation)}
      size={65}
      subtitle={shorten(episode.parent_podcast_title ?? '', 20)}
      fact={formatTimestamp(episode.episode_pub_date ?? '', true)}
      title={episode.title}
    />
  ),
  placeholder: <ChartRowPlaceholder size={65} />,
};

export const showRows: Look<LeaderboardShowRow> = {
  keyOf: ({ podcast_id }) => podcast_id,
  renderEntry: (show, navigation) => <ChartShowRow navigation={navigation} show={show} />,
  placeholder: <ChartRowPlaceholder hasRankChange />,
};

export const episodeTiles: Look<DiscoveryEpisode> = {
  isCarousel: true,
  keyOf: episodeKey,
  renderEntry: (episode, navigation) => (
    <CarouselTile
      onPress={() => openEpisode(episode, navigation)}
      subtitle={episode.parent_podcast_title}
      title={episode.title}
    >
      <TileCover uri={episode.image} />
    </CarouselTile>
  ),
  placeholder: <CarouselTilePlaceholder />,
};

export const listTiles: Look<EditorialList> = {
  isCarousel: true,
  keyOf: ({ playlist_id }) => playlist_id,
  renderEntry: (
    { playlist_id: playlistID, images, playlist_title, playlist_description },
    navigation,
  ) => (
    <CarouselTile
      onPress={() =>
        AppManager.gotoPage(navigablePages.listDetails, { playlistID }, false, navigation)
      }
      subtitle={playlist_description}
      title={playlist_title}
    >
      <ListImageMosaic imageArray={images} imageHeight={tileSize} imageWidth={tileSize} />
    </CarouselTile>
  ),
  placeholder: <CarouselTilePlaceholder />,
};

export const categoryTiles: Look<LeaderboardCategory> = {
  isCarousel: true,
  keyOf: ({ tag }) => tag,
  renderEntry: ({ tag, image }, navigation) => (
    <CarouselTile
      isTitleOnly
      onPress={() =>
        AppManager.gotoPage(
          navigablePages.SingleCategoryPage,
          { categoryKey: tag },
          false,
          navigation,
        )
      }
      title={categoryName(tag)}
    >
      <TileCover uri={image} />
    </CarouselTile>
  ),
  placeholder: <CarouselTilePlaceholder isTitleOnly />,
};

export const inTheKnowBlocks: Look<InTheKnowPerson> = {
  keyOf: ({ user_id }) => user_id,
  isShown: ({ listened_podcasts }) => listened_podcasts.length > 0,
  renderEntry: (person, navigation) => <InTheKnowBlock navigation={navigation} person={person} />,
  placeholder: <InTheKnowPlaceholder />,
};
