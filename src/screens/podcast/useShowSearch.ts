import type { ID } from '@/core/records';
import * as shape from '@/core/records/shapes';
import { searchRaceCondition } from '@/core/requests/searchRaceCondition';
import { withQuery } from '@/core/requests/withQuery';
import { type EpisodeDetails, episodeDetails } from '@/state/catalogue/records';
import { useSearchText } from '@/ui_kit/fields/useSearchText';
import { useSearch } from '@/ui_kit/loading/useSearch';

/** Milliseconds. */
const settlingTime = 300;

/** Searches the episodes of a show for exactly what is typed, once the typing pauses. */
export function useShowSearch(podcastID: ID | undefined) {
  const field = useSearchText(settlingTime, { keepsBlanks: true });
  const search = useSearch(field.term, (term) => findEpisodes(podcastID, term), podcastID);
  return {
    ...search,
    field,
    /** Whether the page shows what is found in place of its episodes. */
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
    shape.record({ search_results: shape.list(episodeDetails) }),
  );
  return answer?.search_results;
}
