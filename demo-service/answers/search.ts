import type { Episode } from '../world/types.ts';
import { plainText } from './records.ts';

/** A text as searches compare it. Clients leave out signs, so "Mother’s" has to be found as "mothers". */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .toLowerCase()
    .replace(/[^\p{L}\p{N}\s]/gu, '')
    .replace(/\s+/g, ' ')
    .trim();

/**
 * Whatever has every word of a term, or the part of it that is typed, somewhere in its texts. The first
 * text is its name: those that begin with the term come first, then those that have it anywhere in there.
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

/** The episodes that have a term in their title, and those that only have it in their notes. */
export function searchEpisodes(term: string, episodes: Episode[]) {
  const byTitle = search(term, episodes, ({ title }) => [title]);
  const found = new Set(byTitle);
  const others = episodes.filter((episode) => !found.has(episode));
  return { byTitle, byNotes: search(term, others, ({ description }) => [plainText(description)]) };
}
