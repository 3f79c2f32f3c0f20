import * as shape from '@/core/records/shapes';
import { fetchJSON } from '@/core/requests/fetchJSON';
import { settings } from '@/core/settings';
import { containsTyped, withPlainQuotes } from '@/core/text/names';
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

/** The maximum number of shows requested per search, and reported to the server afterwards. */
const maxResults = 300;

/** Characters that the directory's search can't handle. */
const unsearchable = /[&/\\#,+()$~%.'":*?<>{}]/g;

/** The directory ids already reported to the server since the app started. */
const searchedItuneIDs = new Set<string>();

/** Resolves to undefined if the request fails or the response is malformed. */
async function searchDirectory(term: string): Promise<PodcastSearchResult[] | undefined> {
  const cleaned = encodeURIComponent(withPlainQuotes(term).trim().replace(unsearchable, ''));
  const query = `entity=podcast&media=podcast&limit=${maxResults}&term=${cleaned}`;
  const response = await fetchJSON(`${settings.directoryLink}search?${query}`, {}).catch(
    () => null,
  );
  const found = response && isSuccess(response) ? directoryAnswer(response.body) : undefined;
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
 * Resolves to undefined on failure.
 */
export async function searchPodcastsInItunesAPI(
  term: string,
  limit = 21,
): Promise<PodcastSearchResult[] | undefined> {
  if (term === '') return [];
  const found = await searchDirectory(term);
  const shows = found ?? [];
  const containsTerm = ({ title }: PodcastSearchResult) => containsTyped(title, term);
  const ranked = [...shows.filter(containsTerm), ...shows.filter((show) => !containsTerm(show))];
  reportShows(ranked);
  return found && withoutRepeatedTitles(ranked.slice(0, limit));
}
