import * as shape from '@/core/records/shapes';
import { searchRaceCondition } from '@/core/requests/sendAPIRequest';
import { withQuery } from '@/core/requests/withQuery';
import type { PodcastSearchResult } from '@/server/directorySearch';
import * as APIManager from '@/services/APIManager';
import { discoveryEpisode } from '@/state/discovery/records';
import type { EpisodeSearchLists } from '../records';

/** The number of suggestions. The result sections show fewer. */
const maxShows = 20;
/** The limit for title matches and for description matches, each. */
const maxEpisodes = 30;

/** A show needs an id to be opened, and a title to be recognised. */
const canBeOffered = ({ itunesID, title }: PodcastSearchResult) => itunesID !== '' && title !== '';

/** Searches the public podcast directory. */
export const searchShows = async (term: string) =>
  (await APIManager.searchPodcastsInItunesAPI(term, maxShows))?.filter(canBeOffered);

const episodeAnswer = shape.record({
  title_matches: shape.listOrEmpty(discoveryEpisode),
  description_matches: shape.listOrEmpty(discoveryEpisode),
});

export async function searchEpisodes(term: string): Promise<EpisodeSearchLists | undefined> {
  const answer = await searchRaceCondition(
    withQuery('v2/search/search-episodes-title-description', {
      search_term: term,
      limit: maxEpisodes,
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
