/*
 * Answers the open podcast search from two sources at once, the world's imported shows and its
 * directory entries. A request's term is split into words, matched against title and artist, and
 * the hits are cut to the limit and renamed to the fields the client reads.
 */
import { type Call, numberOf, type Paths, textOf } from './call.ts';
import { pictureAddress } from './records.ts';

const mostResults = 200;

/** The public podcast directory: shows whose title or maker has every word of the term. */
function search(call: Call) {
  const words = textOf(call, 'term').toLowerCase().split(/\s+/);
  // Words match as parts of words and in any order. A term of spaces alone splits into empty
  // strings, which every text includes, so it finds everything.
  const found = [...call.world.shows.values(), ...call.world.directory].filter(
    ({ title, artist }) => {
      const text = `${title} ${artist}`.toLowerCase();
      return words.every((word) => text.includes(word));
    },
  );
  // A `limit` of 0 counts as none and gives `mostResults`.
  const results = found.slice(0, numberOf(call, 'limit') || mostResults).map((show) => ({
    collectionId: show.directoryId,
    collectionName: show.title,
    artistName: show.artist,
    artworkUrl600: pictureAddress(call, show.picture),
  }));
  return { resultCount: results.length, results };
}

export const directoryPaths = {
  'directory/search': { method: 'GET', open: true, answer: search },
} as const satisfies Paths;
