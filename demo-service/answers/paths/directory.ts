/*
 * Answers the open podcast directory search with the field names that podcast clients expect.
 * Finding is separate from answering: `searchDirectory` returns plain shows and is exported for
 * reuse, while `answerSearch` applies the limit and writes the records.
 */
import type { DirectoryShow } from '../../world/types.ts';
import { type Call, numberOf, type Paths, textOf } from '../call.ts';
import { pictureUrl } from '../records.ts';
import { search } from '../search.ts';

/**
 * Both the default and the upper bound of `limit`.
 */
const mostResults = 200;

/**
 * The texts of a show that `search` compares with the term.
 */
const nameAndMaker = ({ title, artist }: DirectoryShow): [string, string] => [title, artist];

/** Searches the public podcast directory: the catalogue's shows and those not imported yet. */
export const searchDirectory = ({ world }: Call, term: string): DirectoryShow[] =>
  search(term, [...world.shows.values(), ...world.directory], nameAndMaker);

function answerSearch(call: Call) {
  // A missing limit or 0 becomes 200, 20 stays 20, and 500 is cut to 200.
  const limit = Math.min(numberOf(call, 'limit') || mostResults, mostResults);
  const results = searchDirectory(call, textOf(call, 'term'))
    .slice(0, limit)
    .map((show) => ({
      collectionId: show.directoryId,
      collectionName: show.title,
      artistName: show.artist,
      artworkUrl600: pictureUrl(call, show.picture),
    }));
  return { resultCount: results.length, results };
}

export const directoryPaths = {
  'directory/search': { method: 'GET', open: true, answer: answerSearch },
} as const satisfies Paths;
