import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { moved, toSvg } from './svg.ts';

/** The font size at which a line is measured. */
const em = 10;

export const styles = {
  heavy: { font: 'Figtree-Black', spacing: -0.2, isCapitals: false },
  poster: { font: 'Figtree-Black', spacing: 0.1, isCapitals: true },
  airy: { font: 'Figtree-SemiBold', spacing: 1.2, isCapitals: true },
};
export type Style = (typeof styles)[keyof typeof styles];

/** A line of text in the app's font, converted to paths: sharp would use the machine's fonts. */
function outline(text: string, { font, spacing, isCapitals }: Style) {
  const file = fileURLToPath(new URL(`../../../final-assets/fonts/${font}.ttf`, import.meta.url));
  const letters = (isCapitals ? text.toUpperCase() : text).replace(
    /[&<]/g,
    (sign) => `&#${sign.charCodeAt(0)};`,
  );
  const drawn = new Resvg(
    toSvg(`<text font-size="${em}" letter-spacing="${spacing}">${letters}</text>`),
    { font: { loadSystemFonts: false, fontFiles: [file] } },
  );
  const { x = 0, width = 0 } = drawn.getBBox() ?? {};
  const paths = [...drawn.toString().matchAll(/ d="[^"]+"/g)].map(([path]) => `<path${path}/>`);
  return { markup: moved(`translate(${-x - width / 2})`, ...paths), width };
}

/** Keeps a short title on one line, and splits a longer one at the space nearest its middle. */
function breakLines(text: string): string[] {
  const middle = text.length / 2;
  const [blank] = [...text.matchAll(/ /g)]
    .map(({ index }) => index)
    .sort((one, other) => Math.abs(one - middle) - Math.abs(other - middle));
  return blank && text.length > 10 ? [text.slice(0, blank), text.slice(blank + 1)] : [text];
}

/** A title centred vertically on `middle`, scaled to fit between the image's margins. */
export function title(text: string, style: Style, middle: number, fill: string): string {
  const lines = breakLines(text).map((line) => outline(line, style));
  const scale = Math.min(1.2, ...lines.map(({ width }) => 80 / width));
  const [capitals, step] = [0.7 * em, 1.06 * em];
  const first = capitals / 2 - ((lines.length - 1) * step) / 2;
  const placed = lines.map(({ markup }, index) =>
    moved(`translate(0 ${first + index * step})`, markup),
  );
  return `<g fill="${fill}">${moved(`translate(50 ${middle}) scale(${scale})`, ...placed)}</g>`;
}
