/**
 * Splits a title around a term, ignoring case. The segments at odd indexes are the matches, in the
 * title's own casing. An empty term gives a single segment.
 */
export function splitByTerm(title: string, term: string): string[] {
  if (!term) return [title];
  const literally = term.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  return title.split(new RegExp(`(${literally})`, 'gi'));
}
