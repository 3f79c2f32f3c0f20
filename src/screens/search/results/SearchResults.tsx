import { ScrollView, StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { containsTyped } from '@/core/text/names';
import type { PodcastSearchResult } from '@/server/directorySearch';
import { images } from '@/ui_kit/images/images';
import { NothingFoundLine } from '@/ui_kit/lists/NothingFoundLine';
import { LoadFailed } from '@/ui_kit/loading/LoadFailed';
import { type Search, useSearch } from '@/ui_kit/loading/useSearch';
import { SearchResultStyles } from '../SearchResultStyles';
import { searchEpisodes, searchShows } from './podcastSearch';
import { SearchSections } from './SearchSections';
import { SearchSuggestionRow } from './SearchSuggestionRow';
import { SuggestionPlaceholders } from './searchPlaceholders';

interface Props {
  navigation: NavigationHandle;
  searchInput?: string;
  /** Shows suggested show titles instead of the result sections. True while the user is typing. */
  suggestionsOn?: boolean;
  searchSuggestionSelected?: (title: string) => void;
}

/** The shows and episodes that match a search term. */
export function SearchResults({
  navigation,
  searchInput = '',
  suggestionsOn = false,
  searchSuggestionSelected,
}: Props) {
  const shows = useSearch(searchInput, searchShows);
  const episodes = useSearch(searchInput, searchEpisodes);
  return (
    <ScrollView
      contentContainerStyle={styles.content}
      // Remounts, so that new results start scrolled to the top.
      key={`${suggestionsOn} ${searchInput}`}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      style={SearchResultStyles.list}
    >
      {suggestionsOn ? (
        <Suggestions onSelected={searchSuggestionSelected} shows={shows} term={searchInput} />
      ) : (
        <SearchSections
          episodes={episodes}
          navigation={navigation}
          searchInput={searchInput}
          shows={shows}
        />
      )}
    </ScrollView>
  );
}

interface SuggestionProps {
  shows: Search<PodcastSearchResult[]>;
  term: string;
  onSelected?: (title: string) => void;
}

/** While a new term is loading, the previous suggestions that match it stay visible. */
function Suggestions({ shows, term, onSelected }: SuggestionProps) {
  const { found = [], state, tryAgain } = shows;
  const isSearching = state === 'loading';
  const suggested = isSearching ? found.filter(({ title }) => containsTyped(title, term)) : found;

  if (state === 'failed') return <LoadFailed onRetry={tryAgain} title="Shows can't be searched." />;
  if (suggested.length === 0) return isSearching ? <SuggestionPlaceholders /> : <NoSuggestions />;
  return suggested.map(({ itunesID, title }) => (
    <SearchSuggestionRow
      key={itunesID}
      searchSuggestionSelected={onSelected}
      searchTerm={term}
      suggestionTitle={title}
    />
  ));
}

const NoSuggestions = () => (
  <NothingFoundLine
    icon={images['final-images/search-icon-black.png']}
    text="No suggestions found..."
  />
);

const styles = StyleSheet.create({
  content: { paddingBottom: 50 },
});
