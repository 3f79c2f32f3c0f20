import * as shape from '@/core/records/shapes';
import { searchRaceCondition } from '@/core/requests/searchRaceCondition';
import { withQuery } from '@/core/requests/withQuery';
import { findDirectoryShows, type PodcastSearchResult } from '@/server/directorySearch';
import { discoveryEpisode } from '@/state/discovery/records';
import type { EpisodeSearchLists } from '../records';

/** As many as there are suggestions; the sections show fewer. */
const mostShows = 20;
/** Of each kind. */
const mostEpisodes = 30;

/** Without an id a show can't be opened, and without a title not be told from others. */
const canBeOffered = ({ itunesID, title }: PodcastSearchResult) => itunesID !== '' && title !== '';

/** Shows of the podcast directory. */
export const searchShows = async (term: string) =>
  (await findDirectoryShows(term, mostShows))?.filter(canBeOffered);

const episodeAnswer = shape.lists(discoveryEpisode, 'title_matches', 'description_matches');

export async function searchEpisodes(term: string): Promise<EpisodeSearchLists | undefined> {
  const answer = await searchRaceCondition(
    withQuery('v2/search/search-episodes-title-description', {
      search_term: term,
      limit: mostEpisodes,
    }),
    episodeAnswer,
  );
  return (
    answer && {
      episodeTitleResults: answer.title_matches,
      episodeDescriptionResults: answer.description_matches,
    }
  );
}
