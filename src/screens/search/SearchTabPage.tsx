/*
 * Runs the search field, the swipeable modes and the header that lies over them. Typed text passes
 * through useSearchText, and the resulting term decides whether the current page shows results or
 * discovery cards. Pages that are not current show their cards regardless of the term. One
 * animated scroll value links the lists to the header: the current DiscoveryList writes it and the
 * header's transform follows. The mode index lives in the store, so code elsewhere can select a
 * mode too.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Keyboard, StyleSheet, View } from 'react-native';
import { setHomeSearchMode } from '@/core/appState/actions';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { afterPaint } from '@/core/timing/afterPaint';
import { AboveKeyboard } from '@/platform/keyboard';
import * as APIManager from '@/services/APIManager';
import { setClearSearchTrigger } from '@/state/discovery/SearchActionCreators';
import { SearchBar } from '@/ui_kit/fields/SearchBar';
import { useSearchText } from '@/ui_kit/fields/useSearchText';
import { SafeAreaStrip } from '@/ui_kit/frames/SafeAreaStrip';
import { SwipePages } from '@/ui_kit/pages/SwipePages';
import { loadLists } from '../discovery/storedLists';
import { PeopleSearchResults } from '../people/PeopleSearchResults';
import { DiscoveryList } from './browsing/DiscoveryList';
import { animateHeaderTo, headerPosition } from './collapsingHeader';
import { ModeTabs } from './ModeTabs';
import { GroupSearchResults } from './results/GroupSearchResults';
import { SearchResults } from './results/SearchResults';
import { headerHeight, SearchResultStyles } from './SearchResultStyles';
import { type SearchMode, searchModes } from './searchModes';

/**
 * The Search tab: results while there is a search term, and the mode's discovery cards otherwise.
 */
export function SearchTabPage({ navigation }: { navigation: NavigationHandle }) {
  const current = useSelector(({ app }) => app.homeSearchMode || 0);
  const isClearDue = useSelector(({ search }) => search.clearSearchTrigger);
  const { text, term, changeText, settle } = useSearchText();
  const [suggestionsOn, setSuggestionsOn] = useState(false);
  // The initialiser function creates the value once for the life of the page. The header and the
  // lists must share this same instance, or scrolling would no longer move the header.
  const [scrolled] = useState(() => new Animated.Value(0));
  const mode = searchModes[current] ?? searchModes[0];
  const requested = useDiscovery(mode.key);

  // Lowering the flag after the text is emptied lets the next request change it from false to true
  // again, which is what makes this effect and the one in DiscoveryList run once more.
  useEffect(() => {
    if (!isClearDue) return;
    changeText('');
    dispatch(setClearSearchTrigger(false));
  }, [isClearDue, changeText]);

  // Typing brings the suggestions back after a submitted search or a chosen suggestion has turned
  // them off.
  const type = (next: string) => {
    changeText(next);
    setSuggestionsOn(true);
  };
  // The text is emptied before the new mode is stored, so a term typed for podcasts does not carry
  // over to people or groups.
  const changeMode = (next: number) => {
    changeText('');
    dispatch(setHomeSearchMode(next));
  };
  // Only the podcast results take suggestions, so there submitting hides them; the other modes
  // dismiss the keyboard instead.
  const search = () => {
    settle();
    if (mode.key === 'podcasts') setSuggestionsOn(false);
    else Keyboard.dismiss();
  };

  // These are functions so that only the current page's result view is created. The Record type
  // makes the compiler demand an entry here for each mode key.
  const results: Record<SearchMode['key'], () => ReactNode> = {
    podcasts: () => (
      <SearchResults
        navigation={navigation}
        searchInput={term}
        searchSuggestionSelected={() => setSuggestionsOn(false)}
        suggestionsOn={suggestionsOn}
      />
    ),
    people: () => <PeopleSearchResults navigation={navigation} searchTerm={term} />,
    groups: () => <GroupSearchResults navigation={navigation} searchTerm={term} />,
  };

  return (
    <View style={styles.page}>
      <SafeAreaStrip colour={colours.white} edge="top" />
      <SwipePages
        current={current}
        onChange={changeMode}
        pages={searchModes}
        renderTabs={(tabs) => (
          <Animated.View
            style={[styles.header, { transform: [{ translateY: headerPosition(scrolled) }] }]}
          >
            <ModeTabs {...tabs} current={current} onFocus={() => animateHeaderTo(scrolled, 0)} />
            <View style={SearchResultStyles.searchBar}>
              <SearchBar
                active={mode.key}
                disableBorderWidth
                onChangeText={type}
                onSearchButtonPressed={search}
                setBorderRadius={5}
                value={text}
              />
            </View>
            <View style={SearchResultStyles.line} />
          </Animated.View>
        )}
      >
        {(page, isCurrent) =>
          // A term that is about to be cleared must not be searched in a new mode.
          isCurrent && term && !isClearDue ? (
            <AboveKeyboard>
              <View style={styles.results}>{results[page.key]()}</View>
            </AboveKeyboard>
          ) : (
            <DiscoveryList
              isCurrent={isCurrent}
              isDue={!requested.includes(page.key)}
              mode={page}
              navigation={navigation}
              scrolled={scrolled}
            />
          )
        }
      </SwipePages>
    </View>
  );
}

/**
 * Loads a mode's discovery lists when the mode is first shown, and the podcast lists on mount.
 * Returns the modes whose loading has started.
 */
function useDiscovery(mode: SearchMode['key']) {
  // State, because a change must reach the lists as a new isDue value. A mode is added only once
  // its loading has been started, not when it is scheduled.
  const [requested, setRequested] = useState<SearchMode['key'][]>([]);
  // Marks a mode as soon as it is scheduled. The state above changes only after a paint, so
  // relying on it could schedule the same mode twice when modes change quickly.
  const loaded = useRef(new Set<SearchMode['key']>());
  useEffect(() => {
    // Opening on people schedules podcasts and people; moving on to groups then adds groups alone.
    // When the mode is podcasts itself, the second entry is skipped because the first has just
    // been marked.
    for (const each of ['podcasts', mode] as const) {
      if (loaded.current.has(each)) continue;
      loaded.current.add(each);
      afterPaint(() => {
        // Loading starts before the mode is reported as requested, so a list does not lose its
        // isDue state while nothing is under way. The updater function below keeps both entries
        // when two callbacks run close together.
        loadLists(each);
        setRequested((modes) => [...modes, each]);
      });
    }
  }, [mode]);

  // The empty dependency list ties this request to mounting, whatever mode is open.
  useEffect(() => {
    afterPaint(() => APIManager.getRecommendedPodcastIDs());
  }, []);
  return requested;
}

const styles = StyleSheet.create({
  page: { backgroundColor: colours.white, flex: 1 },
  header: {
    backgroundColor: colours.white,
    left: 0,
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: 1,
  },
  // The header is always expanded above search results.
  results: { flex: 1, paddingTop: headerHeight },
});
