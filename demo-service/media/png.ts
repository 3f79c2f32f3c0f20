/*
 * Encodes a square RGB picture as a PNG: the pixels become rows, which are compressed and framed
 * as chunks after the signature.
 */
import { crc32, deflateSync } from 'node:zlib';
import type { Picture } from './canvas.ts';

const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
const trueColour = 2;

/**
 * The length counts the data alone, while the checksum covers the type too; the 8 extra bytes hold
 * these two numbers.
 */
function chunk(type: string, data: Uint8Array): Buffer {
  const typeAndData = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const framed = Buffer.alloc(typeAndData.length + 8);
  framed.writeUInt32BE(data.length, 0);
  typeAndData.copy(framed, 4);
  framed.writeUInt32BE(crc32(typeAndData), framed.length - 4);
  return framed;
}

export function encodePng({ size, pixels }: Picture): Buffer {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  header.set([8, trueColour], 8);

  const width = size * 3;
  // Each row starts with a filter byte, left at 0 for unfiltered. With a size of 2, a row takes 7
  // bytes and the second row's pixels start at 8.
  const rows = new Uint8Array(size * (width + 1));
  for (let row = 0; row < size; row++) {
    rows.set(pixels.subarray(row * width, (row + 1) * width), row * (width + 1) + 1);
  }
  return Buffer.concat([
    signature,
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows, { level: 1 })),
    chunk('IEND', new Uint8Array()),
  ]);
}
