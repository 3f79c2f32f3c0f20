/** A segment of text; a link if it has an `address`. */
export interface Piece {
  text: string;
  address?: string;
}

// Its length is limited because it is searched for at every "www.", up to the next space.
const user = /(?:[^\s/@<>"'“”‘’]{1,64}@)?/.source;
const host = /(?:(\d{1,3}(?:\.\d{1,3}){3})(?![\p{L}\d])|(?:[\p{L}\d-]+\.)+\p{L}{2,})/u.source;
const rest = /(?::\d{2,5})?(?:[/?#][^\s<>"'“”‘’]*)?/.source;
/** The lookbehind prevents a match from starting inside a word or another URL. */
const webAddress = new RegExp(
  `(?<![\\p{L}\\d./@-])(?:https?://|www\\.)${user}${host}${rest}`,
  'giu',
);

/** Splits text into links and plain segments. */
export function findLinks(text: string): Piece[] {
  const pieces: Piece[] = [];
  let end = 0;
  for (const { 0: match, 1: numbers, index } of text.matchAll(webAddress)) {
    if (numbers && !isPublic(numbers)) continue;
    const address = withoutPunctuation(match);
    if (index > end) pieces.push({ text: text.slice(end, index) });
    pieces.push({ text: address, address: withScheme(address) });
    end = index + address.length;
  }
  if (end < text.length) pieces.push({ text: text.slice(end) });
  return pieces;
}

const withScheme = (address: string): string =>
  /^https?:/i.test(address) ? address : `https://${address}`;

/** Whether an IPv4 address is valid and public. */
function isPublic(numbers: string): boolean {
  const [a = 0, b = 0, c = 0, d = 0] = numbers.split('.').map(Number);
  if (a < 1 || a > 223 || b > 255 || c > 255 || d < 1 || d > 254) return false;
  const isPrivate =
    a === 10 ||
    a === 127 ||
    (a === 169 && b === 254) ||
    (a === 172 && b >= 16 && b <= 31) ||
    (a === 192 && b === 168);
  return !isPrivate;
}

/** Strips trailing sentence punctuation and unbalanced closing brackets from a URL. */
function withoutPunctuation(address: string): string {
  const count = (bracket: string) => address.split(bracket).length;
  let tooMany = count(')') - count('(');
  let end = address.length;
  for (; end > 0; end--) {
    const last = address.charAt(end - 1);
    if (last === ')' ? tooMany-- <= 0 : !'.,;:!?…'.includes(last)) break;
  }
  return address.slice(0, end);
}
