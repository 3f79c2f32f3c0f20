import type { Picture } from './canvas.ts';

/** The order in which a block's frequencies are written, from its mean to its finest detail. */
const zigzag = Array.from({ length: 64 }, (_, index) => [index % 8, index >> 3] as const).sort(
  ([x, y], [otherX, otherY]) =>
    x + y - otherX - otherY || ((x + y) % 2 === 0 ? x - otherX : y - otherY),
);
const steps = zigzag.map(([x, y]) => 6 + 2 * (x + y));

const cosines = Array.from({ length: 64 }, (_, index) => {
  const frequency = index >> 3;
  return (
    Math.cos(((2 * (index % 8) + 1) * frequency * Math.PI) / 16) *
    (frequency === 0 ? Math.SQRT1_2 : 1) *
    0.5
  );
});

/**
 * Codes of one length each instead of the usual tables, which would be longer than the rest of this
 * file: 4 bits for a mean's size, 8 bits for a run of zeros and the size of what follows it.
 */
const meanSymbols = Array.from({ length: 12 }, (_, size) => size);
const endOfBlock = 0x00;
const sixteenZeros = 0xf0;
const detailSymbols = [
  endOfBlock,
  sixteenZeros,
  ...Array.from({ length: 160 }, (_, index) => (Math.floor(index / 10) << 4) | ((index % 10) + 1)),
];
const detailCodes = new Map(detailSymbols.map((symbol, code) => [symbol, code]));

const segment = (marker: number, ...data: number[]) => [
  ...[0xff, marker, (data.length + 2) >> 8, (data.length + 2) & 255],
  ...data,
];
const codeTable = (id: number, codeLength: number, symbols: number[]) =>
  segment(
    0xc4,
    id,
    ...Array.from({ length: 16 }, (_, index) => (index + 1 === codeLength ? symbols.length : 0)),
    ...symbols,
  );

function bitWriter() {
  const bytes: number[] = [];
  let held = 0;
  let count = 0;
  const write = (value: number, length: number) => {
    for (let bit = length - 1; bit >= 0; bit--) {
      held = (held << 1) | ((value >> bit) & 1);
      if (++count < 8) continue;
      bytes.push(held);
      // A marker begins with 255, so that a plain 255 is followed by a zero.
      if (held === 255) bytes.push(0);
      held = 0;
      count = 0;
    }
  };
  const end = () => {
    write(0x7f, 7);
    return bytes;
  };
  return { write, end };
}

/** Encodes a picture whose size is a multiple of 8. */
export function encodeJpeg({ size, pixels }: Picture): Buffer {
  const { write, end } = bitWriter();
  /** The number's size in bits, then its bits; negative ones count up from zero. */
  const writeNumber = (value: number, writeSize: (bits: number) => void) => {
    const bits = 32 - Math.clz32(Math.abs(value));
    writeSize(bits);
    write(value < 0 ? value + 2 ** bits - 1 : value, bits);
  };

  const channels = toBrightnessAndColour(pixels);
  const lastMeans = [0, 0, 0];
  for (let top = 0; top < size; top += 8) {
    for (let left = 0; left < size; left += 8) {
      for (const [index, channel] of channels.entries()) {
        const [mean = 0, ...details] = frequencies(channel, top * size + left, size);
        writeNumber(mean - (lastMeans[index] ?? 0), (bits) => write(bits, 4));
        lastMeans[index] = mean;

        let zeros = 0;
        for (const detail of details) {
          if (detail === 0) {
            zeros++;
            continue;
          }
          for (; zeros > 15; zeros -= 16) write(detailCodes.get(sixteenZeros) ?? 0, 8);
          const run = zeros << 4;
          writeNumber(detail, (bits) => write(detailCodes.get(run | bits) ?? 0, 8));
          zeros = 0;
        }
        if (zeros > 0) write(detailCodes.get(endOfBlock) ?? 0, 8);
      }
    }
  }

  const dimensions = [size >> 8, size & 255, size >> 8, size & 255];
  return Buffer.from([
    ...[0xff, 0xd8],
    ...segment(0xe0, ...Buffer.from('JFIF\0'), 1, 1, 0, 0, 1, 0, 1, 0, 0),
    ...segment(0xdb, 0, ...steps),
    ...segment(0xc0, 8, ...dimensions, 3, 1, 0x11, 0, 2, 0x11, 0, 3, 0x11, 0),
    ...codeTable(0x00, 4, meanSymbols),
    ...codeTable(0x10, 8, detailSymbols),
    ...segment(0xda, 3, 1, 0, 2, 0, 3, 0, 0, 63, 0),
    ...end(),
    ...[0xff, 0xd9],
  ]);
}

function toBrightnessAndColour(pixels: Uint8Array): Float32Array[] {
  const channels = Array.from({ length: 3 }, () => new Float32Array(pixels.length / 3));
  const [brightness, blueness, redness] = channels;
  for (let index = 0; index < pixels.length / 3; index++) {
    const [red = 0, green = 0, blue = 0] = pixels.subarray(index * 3, index * 3 + 3);
    const light = 0.299 * red + 0.587 * green + 0.114 * blue;
    if (brightness) brightness[index] = light - 128;
    if (blueness) blueness[index] = (blue - light) / 1.772;
    if (redness) redness[index] = (red - light) / 1.402;
  }
  return channels;
}

/** The rounded frequencies of the block of 8 by 8 that starts there. */
function frequencies(channel: Float32Array, start: number, width: number): number[] {
  const across = new Float32Array(64);
  for (let row = 0; row < 8; row++) {
    for (let frequency = 0; frequency < 8; frequency++) {
      let sum = 0;
      for (let column = 0; column < 8; column++) {
        sum +=
          (channel[start + row * width + column] ?? 0) * (cosines[frequency * 8 + column] ?? 0);
      }
      across[row * 8 + frequency] = sum;
    }
  }
  return zigzag.map(([x, y], index) => {
    let sum = 0;
    for (let row = 0; row < 8; row++) {
      sum += (across[row * 8 + x] ?? 0) * (cosines[y * 8 + row] ?? 0);
    }
    return Math.round(sum / (steps[index] ?? 1));
  });
}
