import { colours } from '../../src/core/theme/colours.ts';
import { drawings } from './drawings.ts';
import { findGlyph } from './glyphs.ts';
import type { Picture } from './pictures.ts';

const GRID = 24;
const DISC_TO_ICON = 0.6;
/** Brand icons fill the whole grid and stroke icons don't, so brands are shrunk to match. */
const BRAND_TO_ICON = 0.86;

/** The stroke grows more slowly than the icon, so small icons stay clear and large ones light. */
const lineWidth = (size: number) => 0.9 + size * 0.0375;

/** Fills only closed shapes; an open path would be filled across its gap. */
const fillClosedShapes = (markup: string, fill: string) =>
  markup.replace(/<(?:rect|circle|ellipse|path(?=[^>]*z"))/gi, `$& fill="${fill}"`);

/** The size of an image's file at density 1, in points. */
export function naturalSize(picture: Picture): readonly [width: number, height: number] {
  if (typeof picture.size !== 'number') return picture.size;
  const size = Math.round(picture.size / ('at' in picture ? (picture.at ?? 1) : 1));
  return [size, size];
}

function contents(picture: Picture): { grid: readonly [number, number]; markup: string } {
  if ('drawing' in picture) return drawings[picture.drawing];

  const { icon, size, colour = 'headingBlack', fill, disc, crop = 0 } = picture;
  const iconSize = disc ? size * DISC_TO_ICON : size;
  const line = lineWidth(iconSize);
  const { markup, solid } = findGlyph(icon);
  const scale = crop
    ? (iconSize - line) / (GRID - 2 * crop)
    : (iconSize / GRID) * (solid ? BRAND_TO_ICON : 1);
  const paint = solid
    ? `fill="${colours[colour]}"`
    : `fill="none" stroke="${colours[colour]}" stroke-width="${line / scale}" stroke-linecap="round" stroke-linejoin="round"`;
  const middle = size / 2;
  return {
    grid: [size, size],
    markup: `${disc ? `<circle cx="${middle}" cy="${middle}" r="${middle}" fill="${colours[disc]}"/>` : ''}
      <g transform="translate(${middle} ${middle}) scale(${scale}) translate(-12 -12)" ${paint}>
        ${fill ? `<g stroke="none">${fillClosedShapes(markup, colours[fill])}</g>` : ''}
        ${markup}
      </g>`,
  };
}

export function toSvg(picture: Picture): string {
  const [width, height] = naturalSize(picture);
  const { grid, markup } = contents(picture);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${grid[0]} ${grid[1]}">${markup}</svg>`;
}
