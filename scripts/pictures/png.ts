import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';

const fonts = new URL('../../final-assets/fonts/', import.meta.url);
const fontFiles = readdirSync(fonts)
  .filter((name) => name.endsWith('.ttf'))
  .map((name) => fileURLToPath(new URL(name, fonts)));

/** Renders an SVG at `density` times its size, as a palette PNG to keep the file small. */
export function toPng(svg: string, density = 1): Promise<Buffer> {
  const drawn = new Resvg(svg, {
    fitTo: { mode: 'zoom', value: density },
    font: { loadSystemFonts: false, fontFiles },
  }).render();
  return sharp(drawn.asPng()).png({ palette: true, quality: 100, effort: 10 }).toBuffer();
}
