import { ScrollView, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { CorValues } from '@/core/theme';
import type { PodcastSearchResult } from '@/server/directorySearch';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { SearchBar } from '@/ui_kit/fields/SearchBar';
import { useSearchText } from '@/ui_kit/fields/useSearchText';
import { Pending } from '@/ui_kit/loading/Pending';
import { type Search, useSearch } from '@/ui_kit/loading/useSearch';
import { CoverTile } from '@/ui_kit/tiles/CoverTile';
import { TileGrid } from '@/ui_kit/tiles/TileGrid';
import type { PageProps } from '../../page';
import { ClaimFrame } from './ClaimFrame';

/** The debounce delay of the search, in milliseconds. */
const searchTimeout = 1000;
const maxShows = 72;

const searchDirectory = (term: string) => APIManager.searchPodcastsInItunesAPI(term, maxShows);

/** Lets a podcaster search the public directory for their show. */
export function ClaimSearchPage({ navigation, route: { params } }: PageProps<'ClaimSearchPage'>) {
  const { text, term, changeText: searchInputChanged } = useSearchText(searchTimeout);
  const search = useSearch(term, searchDirectory);
  const typed = text.trim();

  const podcastSearchResultTapped = (podcastDetails: PodcastSearchResult) => {
    const claim = { editProfile: false, ...params, podcastDetails };
    AppManager.gotoPage(navigablePages.verifyPodcast, claim, false, navigation);
  };

  return (
    <ClaimFrame onBack={() => AppManager.goBackPage(1, navigation)}>
      <View style={styles.bar}>
        <SearchBar active="podcasts" onChangeText={searchInputChanged} value={text} />
      </View>
      {typed !== '' && (
        <Results
          onPress={podcastSearchResultTapped}
          search={typed === term ? search : { ...search, state: 'loading' }}
        />
      )}
    </ClaimFrame>
  );
}

interface ResultsProps {
  search: Search<PodcastSearchResult[]>;
  onPress: (show: PodcastSearchResult) => void;
}

const Results = ({ search, onPress }: ResultsProps) => (
  <ScrollView
    contentContainerStyle={styles.results}
    keyboardDismissMode="on-drag"
    keyboardShouldPersistTaps="handled"
  >
    {search.state === 'ready' ? (
      <TileGrid>
        {search.found?.map((show) => (
          <CoverTile
            coverImage={show.image}
            itemID={show}
            itemPressed={onPress}
            key={show.itunesID || show.title}
            mainTitle={show.title}
          />
        ))}
      </TileGrid>
    ) : (
      <Pending loadStatus={search} failure="The podcasts could not be searched." />
    )}
  </ScrollView>
);

const styles = StyleSheet.create({
  bar: { paddingBottom: 4, paddingHorizontal: CorValues.padding },
  results: { paddingTop: 12 },
});
