import { decodeHTML } from 'entities/decode';

/** A tag, or the text between two tags. An end tag has no attributes. */
export type Token = { text: string } | { tag: string; isEnd: boolean; attributes: string };

/** Elements that are dropped together with their content. */
const dropped = new Set([
  ...['script', 'style', 'iframe', 'object', 'noscript', 'template', 'title'],
  ...['form', 'button', 'select', 'textarea'],
  ...['audio', 'video', 'canvas', 'svg', 'math'],
]);

// Every alternative may match to the end of the input, so unclosed markup never backtracks.
const attributes = /(?:[^"'>]+|"[^"]*(?:"|$)|'[^']*(?:'|$))*/.source;
const markup = `<!--[^]*?(?:-->|$)|<[!?][^>]*(?:>|$)|<(/?)([a-z][a-z\\d]*)(${attributes})(?:>|$)`;

/** Tokenises HTML into text and tags. */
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

/** The index after an element's end tag, or the end of the input if the element is never closed. */
function endOf(tag: string, html: string, start: number): number {
  const endTag = new RegExp(`</${tag}[^>]*(?:>|$)`, 'gi');
  endTag.lastIndex = start;
  return endTag.exec(html) ? endTag.lastIndex : html.length;
}

// The length of a name is limited because every character of a long one is tried as its start.
const attribute = /([^\s=/]{1,64})\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+))/g;

export function attributeOf(attributes: string, wanted: string): string | undefined {
  for (const [, name, ...values] of attributes.matchAll(attribute)) {
    if (name?.toLowerCase() === wanted)
      return decodeHTML(values.find((value) => value !== undefined) ?? '');
  }
}
