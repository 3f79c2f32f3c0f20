import { useCallback, useState } from 'react';
import * as shape from '@/core/records/shapes';
import { searchRaceCondition } from '@/core/requests/searchRaceCondition';
import { withQuery } from '@/core/requests/withQuery';
import { type EpisodeDetails, episodeDetails, type ID } from '@/state/catalogue/records';
import { useSearch } from '@/ui_kit/useSearch';
import { useSettled } from './useSettled';

/** Searches the episodes of a show for what is typed, once the typing pauses. */
export function useShowSearch(podcastID: ID | undefined) {
  const [text, setText] = useState('');
  const term = useSettled(text, 300);
  const search = useCallback((term: string) => findEpisodes(podcastID, term), [podcastID]);
  const { found, ...course } = useSearch(term, search);
  return {
    ...course,
    text,
    setText,
    /** Whether the page shows what is found in place of its episodes. */
    isOn: term !== '',
    found: course.isSearching ? undefined : found,
  };
}

async function findEpisodes(
  podcastId: ID | undefined,
  searchTerm: string,
): Promise<EpisodeDetails[] | undefined> {
  if (podcastId === undefined || searchTerm === '') return [];
  const path = 'v2/podcast/search-for-episodes-in-podcasts';
  const answer = await searchRaceCondition(
    withQuery(path, { searchOrderingPosition: 0, podcastId, searchTerm }),
    shape.record({ search_results: shape.listOrEmpty(episodeDetails) }),
  );
  return answer?.search_results;
}
