import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import type { PodcastSearchResult } from '@/server/directorySearch';
import * as AppManager from '@/services/AppManager';
import { SectionHeading } from '@/ui_kit/lists/SectionHeading';
import { LoadFailed } from '@/ui_kit/loading/LoadFailed';
import { hasFailed, isPending } from '@/ui_kit/loading/LoadStatus';
import type { Search } from '@/ui_kit/loading/useSearch';
import { type EpisodeSearchLists, type PodcastResultsMode, sectionHeadings } from '../records';
import { EpisodeRows, ShowTiles } from './foundItems';
import { ResultPlaceholders, SectionPlaceholders } from './searchPlaceholders';

interface Props {
  navigation: NavigationHandle;
  searchInput: string;
  shows: Search<PodcastSearchResult[]>;
  episodes: Search<EpisodeSearchLists>;
}

/** The number of shows on the "View all" page. */
const maxShows = 15;
const maxTiles = 9;
const maxRows = 5;

/** The first results of each section, with a "View all" link. */
export function SearchSections({ navigation, searchInput, shows, episodes }: Props) {
  if (isPending(shows)) return <SectionPlaceholders />;
  if (hasFailed(shows) && hasFailed(episodes)) {
    const tryAgain = () => {
      shows.tryAgain();
      episodes.tryAgain();
    };
    return <LoadFailed onRetry={tryAgain} title="Podcasts can't be searched." />;
  }

  const lists = {
    podcastResults: shows.found?.slice(0, maxShows) ?? [],
    episodeTitleResults: [],
    episodeDescriptionResults: [],
    ...(!isPending(episodes) && episodes.found),
  };
  const viewAll = (podcastResultsMode: PodcastResultsMode) => {
    const params = { ...lists, searchInput, podcastResultsMode };
    AppManager.gotoPage(navigablePages.searchViewAll, params, false, navigation);
  };
  const headingOf = (mode: PodcastResultsMode, results: unknown[]) => (
    <SectionHeading
      link={results.length > 0 ? { title: 'View all', onPress: () => viewAll(mode) } : undefined}
      title={sectionHeadings[mode]}
    />
  );
  const episodeSection = (mode: 'episodeTitle' | 'episodeDescription') => {
    const matches = lists[`${mode}Results`];
    return (
      <>
        {headingOf(mode, matches)}
        {isPending(episodes) ? (
          <ResultPlaceholders count={maxRows} />
        ) : (
          <EpisodeRows episodes={matches.slice(0, maxRows)} navigation={navigation} />
        )}
      </>
    );
  };

  return (
    <>
      {headingOf('podcast', lists.podcastResults)}
      {hasFailed(shows) ? (
        <LoadFailed onRetry={shows.tryAgain} title="Shows can't be searched." />
      ) : (
        <ShowTiles navigation={navigation} shows={lists.podcastResults.slice(0, maxTiles)} />
      )}
      {hasFailed(episodes) ? (
        <LoadFailed onRetry={episodes.tryAgain} title="Episodes can't be searched." />
      ) : (
        <>
          {episodeSection('episodeTitle')}
          {episodeSection('episodeDescription')}
        </>
      )}
    </>
  );
}
