import { decodeHTML } from 'entities/decode';
import { isSafeURL } from '@/core/addresses/links';
import { findLinks, type Piece } from './findLinks';
import { attributeOf, readMarkup } from './readMarkup';

export interface Run extends Piece {
  isBold: boolean;
  isItalic: boolean;
}

/** A paragraph, or a list item with its bullet or number as `marker`. */
export interface Block {
  runs: Run[];
  marker?: string;
  /** The nesting depth in lists and quotations. */
  depth: number;
}

const bold = new Set(['b', 'strong', 'th', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6']);
const italic = new Set(['i', 'em', 'cite']);
const indented = new Set(['ul', 'ol', 'blockquote']);
/** The other block-level tags, which start a new paragraph. */
const blockTags = new Set([
  ...['p', 'div', 'li', 'pre', 'hr', 'tr', 'dt', 'dd', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'],
  ...['article', 'aside', 'figcaption', 'figure', 'footer', 'header', 'main', 'nav', 'section'],
]);

/** Parses HTML into paragraphs of styled text. All other markup is dropped. */
export function parseHTML(html: string): Block[] {
  const blocks: Block[] = [];
  const nesting: { tag: string; entries: number }[] = [];
  let boldTags = 0;
  let italicTags = 0;
  let address: string | undefined;
  let marker: string | undefined;
  let block: Block | undefined;

  const write = (text: string) => {
    const isBehindBlank = /[ \n]$/.test(block?.runs.at(-1)?.text ?? ' ');
    const shown = isBehindBlank ? text.replace(/^ /, '') : text;
    if (!shown) return;
    if (!block) {
      block = { runs: [], marker, depth: nesting.length };
      blocks.push(block);
    }
    const look = { isBold: boldTags > 0, isItalic: italicTags > 0 };
    const pieces = address ? [{ text: shown, address }] : findLinks(shown);
    block.runs.push(...pieces.map((piece) => ({ ...piece, ...look })));
  };

  for (const token of readMarkup(html)) {
    if ('text' in token) {
      write(decodeHTML(token.text.replace(/[ \t\r\n\f]+/g, ' ')));
      continue;
    }
    const { tag, isEnd, attributes } = token;
    const step = isEnd ? -1 : 1;
    if (bold.has(tag)) boldTags = Math.max(0, boldTags + step);
    if (italic.has(tag)) italicTags = Math.max(0, italicTags + step);
    if (tag === 'a') address = isEnd ? undefined : safeAddress(attributeOf(attributes, 'href'));
    if (tag === 'td' || tag === 'th') write(' ');
    if (tag === 'br' && block) write('\n');

    if (indented.has(tag) || blockTags.has(tag)) {
      block = undefined;
      marker = undefined;
    }
    if (indented.has(tag) && isEnd) nesting.pop();
    else if (indented.has(tag)) nesting.push({ tag, entries: 0 });
    if (tag === 'li' && !isEnd) marker = nextMarker(nesting.at(-1));
  }
  return blocks.map(withoutEnd).filter(({ runs }) => runs.length > 0);
}

function nextMarker(list?: { tag: string; entries: number }): string {
  if (list?.tag !== 'ol') return '•';
  list.entries += 1;
  return `${list.entries}.`;
}

function safeAddress(href = ''): string | undefined {
  const address = href
    .trim()
    .replace(/\s/g, '%20')
    .replace(/^(?:\/\/|(?=www\.))/i, 'https://');
  return isSafeURL(address) ? address : undefined;
}

/** Trims trailing spaces and line breaks from a paragraph. */
function withoutEnd({ runs, ...block }: Block): Block {
  const last = runs.findLastIndex(({ text }) => text.trim() !== '');
  return {
    ...block,
    runs: runs
      .slice(0, last + 1)
      .map((run, index) => (index === last ? { ...run, text: run.text.trimEnd() } : run)),
  };
}
