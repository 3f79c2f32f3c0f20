import { hash, randomUUID } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';

/** The disk cache. A cover takes about 50 ms to render, and every service needs the same ones. */
const cacheFolder = new URL('../../../build/demo-pictures/', import.meta.url);

const formats = { png: { compressionLevel: 3 }, jpeg: { quality: 85 } };
export type Format = keyof typeof formats;

/** Writes atomically, since another service process may be reading the file. */
async function writeToCache(file: URL, bytes: Buffer) {
  const draft = new URL(randomUUID(), cacheFolder);
  await mkdir(cacheFolder, { recursive: true });
  await writeFile(draft, bytes);
  await rename(draft, file);
}

/** Rasterises an SVG, or reads the result from the disk cache. */
export async function render(svg: string, format: Format): Promise<Buffer> {
  const file = new URL(`${hash('sha256', svg)}.${format}`, cacheFolder);
  const known = await readFile(file).catch(() => undefined);
  if (known) return known;

  const { default: sharp } = await import('sharp');
  const bytes = await sharp(Buffer.from(svg))
    .removeAlpha()
    .toFormat(format, formats[format])
    .toBuffer();
  // The cache is optional: if the write fails, the image is rendered again next time.
  await writeToCache(file, bytes).catch(() => {});
  return bytes;
}
