/** Red, green and blue, 0 to 255. */
export type Colour = readonly [number, number, number];

/**
 * How far a point lies outside of a shape, or less; negative inside. The picture runs from 0 to 1 both
 * ways.
 */
export type Shape = (x: number, y: number) => number;
export type Layer = { colour: Colour; shape: Shape };
export type Picture = { size: number; pixels: Uint8Array };

export const colour = (hex: string): Colour => {
  const value = Number.parseInt(hex.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
};

export const mix = (from: Colour, to: Colour, share: number): Colour => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
  from[2] + (to[2] - from[2]) * share,
];

/** Many times as fast as `Math.hypot`, and called for every pixel. */
const length = (width: number, height: number) => Math.sqrt(width * width + height * height);

export const circle =
  (centreX: number, centreY: number, radius: number): Shape =>
  (x, y) =>
    length(x - centreX, y - centreY) - radius;

/** A standing bar with round ends. */
export const bar =
  (centreX: number, top: number, bottom: number, radius: number): Shape =>
  (x, y) =>
    length(x - centreX, y - Math.min(Math.max(y, top), bottom)) - radius;

/** Everything below a line. */
export const below =
  (height: (x: number) => number): Shape =>
  (x, y) =>
    height(x) - y;

export const both =
  (one: Shape, other: Shape): Shape =>
  (x, y) =>
    Math.max(one(x, y), other(x, y));

export const ring = (centreX: number, centreY: number, radius: number, width: number): Shape => {
  const disc = circle(centreX, centreY, radius);
  return (x, y) => Math.abs(disc(x, y)) - width / 2;
};

/** Paints the layers with soft edges on a background that runs from one colour above to one below. */
export function paint(size: number, [above, beneath]: [Colour, Colour], layers: Layer[]): Picture {
  const pixels = new Uint8Array(size * size * 3);
  for (let row = 0; row < size; row++) {
    const y = (row + 0.5) / size;
    lay(pixels, row * size, size, mix(above, beneath, y), 1);
    for (const layer of layers) {
      for (let column = 0; column < size; ) {
        const distance = layer.shape((column + 0.5) / size, y) * size;
        // The edge is at least that far away, so that the pixels before it are all the same.
        const run = Math.min(Math.floor(Math.abs(distance) + 0.5) || 1, size - column);
        const share = Math.min(Math.max(0.5 - distance, 0), 1);
        if (share > 0) lay(pixels, row * size + column, run, layer.colour, share);
        column += run;
      }
    }
  }
  return { size, pixels };
}

/** Lays a colour over pixels that follow each other. */
function lay(pixels: Uint8Array, first: number, count: number, ink: Colour, share: number) {
  const [red, green, blue] = ink;
  for (let at = first * 3; at < (first + count) * 3; at += 3) {
    pixels[at] = red * share + (pixels[at] ?? 0) * (1 - share);
    pixels[at + 1] = green * share + (pixels[at + 1] ?? 0) * (1 - share);
    pixels[at + 2] = blue * share + (pixels[at + 2] ?? 0) * (1 - share);
  }
}
