import type { Episode } from '../world/types.ts';
import { plainText } from './records.ts';

/** Normalises a text for search. Clients strip punctuation, so "mothers" must find "Mother’s". */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .toLowerCase()
    .replace(/[^\p{L}\p{N}\s]/gu, '')
    .replace(/\s+/g, ' ')
    .trim();

/**
 * The candidates whose texts contain every word of `term`, also as part of a word. Names that start
 * with the term rank first, then names that contain it, then the other matches.
 */
export function search<Found>(
  term: string,
  candidates: Iterable<Found>,
  textsOf: (candidate: Found) => [name: string, ...others: string[]],
): Found[] {
  const wanted = plain(term);
  if (wanted === '') return [];
  const words = wanted.split(' ');
  const ranks: [Found[], Found[], Found[]] = [[], [], []];
  for (const candidate of candidates) {
    const [name = '', ...others] = textsOf(candidate).map(plain);
    const all = [name, ...others].join(' ');
    if (!words.every((word) => all.includes(word))) continue;
    const rank = name.startsWith(wanted) ? 0 : name.includes(wanted) ? 1 : 2;
    ranks[rank].push(candidate);
  }
  return ranks.flat();
}

/** The episodes that match in their title, and those that match only in their notes. */
export function searchEpisodes(term: string, episodes: Episode[]) {
  const byTitle = search(term, episodes, ({ title }) => [title]);
  const found = new Set(byTitle);
  const others = episodes.filter((episode) => !found.has(episode));
  return { byTitle, byNotes: search(term, others, ({ description }) => [plainText(description)]) };
}
