import type { TaggedText } from './types.ts';

/**
 * Converts a text to its stored form: each "@name" of a known person is removed, leaving the
 * separator before it, and counts as one position. A name at the very start has position 0.
 */
export function tag(text: string, idOf: (username: string) => number | undefined): TaggedText {
  if (!text.includes('@')) return { text, mentions: [] };
  const mentions: TaggedText['mentions'] = [];
  let kept = '';
  let position = 0;
  for (const word of text.split(/(?=[ \n])/)) {
    const [, separator = '', username = ''] = /^([ \n]?)@(.+)$/su.exec(word) ?? [];
    const personId = idOf(username);
    if (personId !== undefined) mentions.push({ position, personId });
    kept += personId === undefined ? word : separator;
    position += personId === undefined ? word.length : 1;
  }
  return { text: kept, mentions };
}
