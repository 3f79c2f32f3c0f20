import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { searchRaceCondition } from '@/core/requests/sendAPIRequest';
import { withQuery } from '@/core/requests/withQuery';
import { type EpisodeDetails, episodeDetails } from '@/state/catalogue/records';
import { useSearchText } from '@/ui_kit/fields/useSearchText';
import { useSearch } from '@/ui_kit/loading/useSearch';

/** In milliseconds. */
const debounceMs = 300;

/** Debounced search within a show's episodes. The term is sent as typed, without trimming. */
export function useShowSearch(podcastID: ID | undefined) {
  const field = useSearchText(debounceMs, { keepsBlanks: true });
  const search = useSearch(field.term, (term) => findEpisodes(podcastID, term), podcastID);
  return {
    ...search,
    field,
    /** Whether search results replace the episode list. */
    isOn: field.term !== '',
    found: search.state === 'loading' ? undefined : search.found,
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
    shape.record({ search_results: shape.requestedList(episodeDetails) }),
  );
  return answer?.search_results;
}
