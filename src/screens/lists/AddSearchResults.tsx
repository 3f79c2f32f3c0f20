import { View } from 'react-native';
import { navigablePages, podcastEpisodeSearchTypes } from '@/core/constants/places';
import { awaitRecords } from '@/server/caches/readers';
import { useCached } from '@/server/caches/useCached';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { RowList } from '@/ui_kit/lists/RowList';
import { episodeItem, openItem, playSingleEpisode, rowOf } from './items';
import { ListItemRow } from './ListItemRow';
import { type Picking, usePicking } from './usePicking';
import { usePollingSearch } from './usePollingSearch';

interface Props extends Picking {
  searchInput: string;
}

/**
 * Search results: shows from the podcast directory or, given a `podcastID`, that show's episodes.
 */
export const AddSearchResults = ({ podcastID, ...props }: Props & { podcastID?: number }) =>
  podcastID ? <FoundEpisodes {...props} podcastID={podcastID} /> : <FoundShows {...props} />;

const quiet = { empty: null, placeholder: <View />, failure: 'The search didn’t work.' };
const reading = { needsComplete: true };

const findShows = (term: string) => APIManager.searchPodcastsInItunesAPI(term, 9);

function FoundShows({ searchInput, playlistID, isFromGroup, navigation }: Props) {
  const search = usePollingSearch(searchInput, findShows);
  return (
    <RowList
      {...quiet}
      loadStatus={search}
      // Remounts, so that new results start scrolled to the top.
      key={search.found?.map(({ itunesID }) => itunesID).join()}
      keyOf={({ itunesID }) => itunesID}
      renderRow={({ itunesID, title, image, artist }) => {
        const params = { playlistID, itunesID, isFromGroup };
        const open = () => AppManager.gotoPage(navigablePages.listAdd, params, false, navigation);
        return (
          <ListItemRow
            actionButtonPressed={open}
            actionButtonType="arrow"
            coverImage={image}
            description={artist}
            itemType="podcast"
            listItemPressed={open}
            title={title}
          />
        );
      }}
      rows={search.found}
    />
  );
}

async function findEpisodes(podcastID: number, term: string) {
  const { episodes } = podcastEpisodeSearchTypes;
  const outcome = await APIManager.searchEpisodesAndPodcasts.ask(podcastID, term, episodes, 50);
  const ids = outcome.ok ? outcome.body.epsiode_titles : undefined;
  return (await awaitRecords('episodesDataCache', ids, reading)) ? ids : undefined;
}

function FoundEpisodes({ searchInput, podcastID, ...picking }: Props & { podcastID: number }) {
  const { isAdded, pick } = usePicking(picking, 2);
  const search = usePollingSearch(searchInput, (term) => findEpisodes(podcastID, term));
  const episodes = useCached('episodesDataCache', search.found, reading);
  return (
    <RowList
      {...quiet}
      loadStatus={search}
      // Remounts, so that new results start scrolled to the top.
      key={search.found?.join()}
      keyOf={({ id }) => id}
      renderRow={(episode) => {
        const item = episodeItem(episode);
        return (
          <ListItemRow
            {...rowOf(item)}
            actionButtonPressed={() => pick(item)}
            actionButtonType={isAdded(item) ? 'tick' : 'add'}
            listItemPressed={() => openItem(item, picking.navigation)}
            playEpisodePressed={() => playSingleEpisode(episode)}
          />
        );
      }}
      rows={episodes}
    />
  );
}
