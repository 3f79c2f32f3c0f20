import { stripedHTML } from '@/core/text/plainText';

/** In characters: more than fit on a card's two lines. */
const previewLength = 300;

const lineEnds = /<(?:br|\/?(?:p|div|li|h\d))\b/gi;

/**
 * The start of an HTML description as one line of plain text. The rest, which may be pages long, is
 * never parsed.
 */
export function descriptionPreview(html: string): string {
  for (let length = 2 * previewLength; ; length *= 4) {
    const beginning = length < html.length ? withoutCutTag(html.slice(0, length)) : html;
    const apart = beginning.replace(lineEnds, ' $&');
    const text = stripedHTML(apart).replace(/\s+/g, ' ').trim();
    if (text.length >= previewLength || length >= html.length) return text;
  }
}

function withoutCutTag(html: string): string {
  const start = html.lastIndexOf('<');
  return start > html.lastIndexOf('>') ? html.slice(0, start) : html;
}
