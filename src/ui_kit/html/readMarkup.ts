import { decodeHTML } from 'entities/decode';

/** A text between two tags, or a tag; a tag that ends an element has no attributes. */
export type Token = { text: string } | { tag: string; isEnd: boolean; attributes: string };

/** They are left out with all that is in them. */
const dropped = new Set([
  ...['script', 'style', 'iframe', 'object', 'noscript', 'template', 'title'],
  ...['form', 'button', 'select', 'textarea'],
  ...['audio', 'video', 'canvas', 'svg', 'math'],
]);

// Each part matches up to the end of the text if it must: so no text takes long to read.
const attributes = /(?:[^"'>]+|"[^"]*(?:"|$)|'[^']*(?:'|$))*/.source;
const markup = `<!--[^]*?(?:-->|$)|<[!?][^>]*(?:>|$)|<(/?)([a-z][a-z\\d]*)(${attributes})(?:>|$)`;

/** Cuts HTML into texts and tags. */
export function* readMarkup(html: string): Generator<Token> {
  const nextTag = new RegExp(markup, 'gi');
  let end = 0;
  for (let found = nextTag.exec(html); found; found = nextTag.exec(html)) {
    if (found.index > end) yield { text: html.slice(end, found.index) };
    const [, slash, name, attributes = ''] = found;
    const tag = name?.toLowerCase();
    if (tag && !slash && dropped.has(tag)) nextTag.lastIndex = endOf(tag, html, nextTag.lastIndex);
    else if (tag) yield { tag, isEnd: Boolean(slash), attributes };
    end = nextTag.lastIndex;
  }
  if (end < html.length) yield { text: html.slice(end) };
}

/** Where an element is over; one that nothing ends goes on for the rest of the text. */
function endOf(tag: string, html: string, start: number): number {
  const endTag = new RegExp(`</${tag}[^>]*(?:>|$)`, 'gi');
  endTag.lastIndex = start;
  return endTag.exec(html) ? endTag.lastIndex : html.length;
}

const attribute = /([^\s=/]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+))/g;

export function attributeOf(attributes: string, wanted: string): string | undefined {
  for (const [, name, ...values] of attributes.matchAll(attribute)) {
    if (name?.toLowerCase() === wanted)
      return decodeHTML(values.find((value) => value !== undefined) ?? '');
  }
}
