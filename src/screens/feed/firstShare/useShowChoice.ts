import { useState } from 'react';
import * as APIManager from '@/services/APIManager';
import { useSearchText } from '@/ui_kit/fields/useSearchText';
import type { LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { useSearch } from '@/ui_kit/loading/useSearch';

// Not used by the app yet.

export type ItunesID = number | string;

/** Debounce, in milliseconds, before the podcast directory is searched. */
const searchTimeout = 1000;
const maxShows = 6;

async function loadRecommended() {
  const outcome = await APIManager.getRecommendedSharePodcastIDs.ask();
  return outcome.ok ? outcome.body.podcast_ids : undefined;
}

/** The shows to choose from, recommended or searched for, and the one that is picked. */
export function useShowChoice() {
  const { text, term, changeText } = useSearchText(searchTimeout);
  const recommended = useSearch('', loadRecommended);
  const searched = useSearch(term, (query) =>
    APIManager.searchPodcastsInItunesAPI(query, maxShows),
  );
  // The selection is reset when the next search results arrive.
  const [pick, setPick] = useState<{ itunesID: ItunesID; since: typeof searched.found }>();

  const typed = text.trim();
  const offer = typed === '' ? recommended : searched;
  const loadStatus: LoadStatus = typed === term ? offer : { ...offer, state: 'loading' };

  const searchInputChanged = (next: string) => {
    if (!recommended.found?.length) return;
    if (next.trim() === '') setPick(undefined);
    changeText(next);
  };

  return {
    search: { text, changeText: searchInputChanged },
    loadStatus,
    searchResults: offer.found ?? [],
    selectedPodcastItunesID: pick && pick.since === searched.found ? pick.itunesID : null,
    podcastSearchResultTapped: (itunesID: ItunesID) => setPick({ itunesID, since: searched.found }),
  };
}

export type ShowChoice = ReturnType<typeof useShowChoice>;
