/**
 * The runs of a title: every second one is the term, as the title writes it. Without a term the whole
 * title is one run.
 */
export function splitByTerm(title: string, term: string): string[] {
  if (!term) return [title];
  const literally = term.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  return title.split(new RegExp(`(${literally})`, 'gi'));
}
