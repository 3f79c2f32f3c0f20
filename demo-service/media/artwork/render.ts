import { hash, randomUUID } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';

/** A cover takes some 50 ms to draw, and every run and every journey's service needs the same ones. */
const kept = new URL('../../../build/demo-pictures/', import.meta.url);

const formats = { png: { compressionLevel: 3 }, jpeg: { quality: 85 } };
export type Format = keyof typeof formats;

/** Whole or not at all: another service may be reading it. */
async function keep(file: URL, bytes: Buffer) {
  const draft = new URL(randomUUID(), kept);
  await mkdir(kept, { recursive: true });
  await writeFile(draft, bytes);
  await rename(draft, file);
}

/** The pixels of an SVG, from the disk if they have been drawn before. */
export async function render(svg: string, format: Format): Promise<Buffer> {
  const file = new URL(`${hash('sha256', svg)}.${format}`, kept);
  const known = await readFile(file).catch(() => undefined);
  if (known) return known;

  const { default: sharp } = await import('sharp');
  const bytes = await sharp(Buffer.from(svg))
    .removeAlpha()
    .toFormat(format, formats[format])
    .toBuffer();
  // Where nothing can be written it is drawn again the next time.
  await keep(file, bytes).catch(() => {});
  return bytes;
}
