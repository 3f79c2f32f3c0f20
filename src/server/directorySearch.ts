import * as shape from '@/core/records/shapes';
import { fetchJSON } from '@/core/requests/fetchJSON';
import { settings } from '@/core/settings';
import { addNewPodcastsToDatabase } from './commands/shows';
import { isSuccess } from './rest/sendForm';

/** A show as the public podcast directory returns it. */
const directoryShow = shape.partial({
  collectionId: shape.number,
  collectionName: shape.text,
  artworkUrl600: shape.text,
  artistName: shape.text,
});

const directoryAnswer = shape.record({ results: shape.requestedList(directoryShow) });

export interface PodcastSearchResult {
  itunesID: number | string;
  title: string;
  image: string;
  artist: string;
}

/** Has the shape of the server's own search response. The directory finds no episodes. */
export interface DirectorySearchAnswer {
  podcast_results: PodcastSearchResult[];
  /** The request failed, so an empty result doesn't mean that there is no such show. */
  hasFailed: boolean;
  epsiode_titles: never[];
  epsiode_descriptions: never[];
}

/** The maximum number of shows requested per search, and reported to the server afterwards. */
const maxResults = 300;

/** Characters that the directory's search can't handle. */
const unsearchable = /[&/\\#,+()$~%.'":*?<>{}]/g;

/** The directory ids already reported to the server since the app started. */
const searchedItuneIDs = new Set<string>();

/** Resolves to undefined if the request fails or the response is malformed. */
async function searchDirectory(term: string): Promise<PodcastSearchResult[] | undefined> {
  const cleaned = encodeURIComponent(term.trim().replace(unsearchable, ''));
  const query = `entity=podcast&media=podcast&limit=${maxResults}&term=${cleaned}`;
  const answer = await fetchJSON(`${settings.directoryLink}search?${query}`, {}).catch(() => null);
  const found = answer && isSuccess(answer) ? directoryAnswer(answer.body) : undefined;
  return found?.results.map((show) => ({
    itunesID: show.collectionId ?? '',
    title: show.collectionName ?? '',
    image: show.artworkUrl600 ?? '',
    artist: show.artistName ?? '',
  }));
}

function withoutRepeatedTitles(shows: PodcastSearchResult[]): PodcastSearchResult[] {
  const titles = shows.map(({ title }) => title.toLowerCase());
  return shows.filter(({ title }, index) => titles.indexOf(title.toLowerCase()) === index);
}

/** Reports the shows that the server may not know yet. */
function reportShows(shows: PodcastSearchResult[]): void {
  const found = new Set(shows.map(({ itunesID }) => String(itunesID)));
  const unreported = [...found].filter((id) => id && !searchedItuneIDs.has(id));
  for (const id of unreported) searchedItuneIDs.add(id);
  addNewPodcastsToDatabase(unreported.slice(0, maxResults));
}

/**
 * Searches the public podcast directory for shows. Those whose title contains the term come first.
 * `_searchType` and `_withSuggestions` are ignored.
 */
export async function searchPodcastsInItunesAPI(
  term: string,
  _searchType: unknown,
  limit = 21,
  _withSuggestions = false,
  callback?: (answer: DirectorySearchAnswer) => void,
): Promise<void> {
  const found = await searchDirectory(term);
  const shows = found ?? [];
  const containsTerm = ({ title }: PodcastSearchResult) =>
    title.toLowerCase().includes(term.toLowerCase());
  const ranked = [...shows.filter(containsTerm), ...shows.filter((show) => !containsTerm(show))];

  callback?.({
    podcast_results: withoutRepeatedTitles(ranked.slice(0, limit)),
    hasFailed: !found,
    epsiode_titles: [],
    epsiode_descriptions: [],
  });
  reportShows(ranked);
}

/** The directory search for `useSearch`: undefined on failure, an empty list for an empty term. */
export const findDirectoryShows = (term: string, limit: number) =>
  new Promise<PodcastSearchResult[] | undefined>((resolve) => {
    if (term === '') return resolve([]);
    searchPodcastsInItunesAPI(term, 'podcasts', limit, false, (answer) =>
      resolve(answer.hasFailed ? undefined : answer.podcast_results),
    );
  });
