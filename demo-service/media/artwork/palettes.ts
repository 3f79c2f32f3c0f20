import { cycle } from '../../collections.ts';

/**
 * `letters` is legible on `back`; `shade` is close to `back`, and the three `inks` contrast with
 * it.
 */
export type Palette = { back: string; shade: string; letters: string; inks: Inks };
type Inks = [string, string, string];

type Row = [back: string, shade: string, letters: string, ...Inks];

/** A prime number of palettes, so that each meets every motif before a combination repeats. */
const rows: [Row, ...Row[]] = [
  ['#14213d', '#22345c', '#fff7e8', '#ee6c4d', '#f9c74f', '#98c1d9'],
  ['#ffd23f', '#ffe07a', '#1d1a2f', '#1d1a2f', '#ee4266', '#fffaf0'],
  ['#12403f', '#1c5755', '#fdf3dc', '#f4a261', '#e9c46a', '#2fb5a3'],
  ['#fbf1de', '#f1dfbf', '#2b2118', '#d9572b', '#2f6b5e', '#eeb044'],
  ['#3b1a8c', '#5029ad', '#ffffff', '#ff5d9e', '#4cc9f0', '#ffe3a3'],
  ['#e5482f', '#ee6647', '#fff8ec', '#ffd9a0', '#3b1420', '#fff8ec'],
  ['#cfe9f3', '#b3dbeb', '#0f2f4a', '#ff7849', '#1b6ca8', '#0f2f4a'],
  ['#17171c', '#2a2a33', '#f6f2e9', '#ffcf33', '#ff5a4e', '#f6f2e9'],
  ['#ffcdd2', '#ffb6bf', '#4a1030', '#d7263d', '#fff5ee', '#4a1030'],
  ['#1659c7', '#2c70dd', '#ffffff', '#ffd166', '#ff8fa3', '#aee6ff'],
  ['#dcefd5', '#c3e2ba', '#173b2a', '#2d6a4f', '#f6a821', '#62b37f'],
  ['#531034', '#6e1b45', '#ffeed6', '#fb8b24', '#f2545b', '#ffd9a8'],
  ['#ff9f4a', '#ffb46e', '#2a1533', '#fff3df', '#c7283f', '#2a1533'],
  ['#087f78', '#17968d', '#ffffff', '#ffe08a', '#ff8a6b', '#0b3142'],
  ['#e4dcfb', '#d1c4f7', '#261a5c', '#5b45d6', '#ff7a8a', '#ffc445'],
  ['#2c3a22', '#3e5030', '#f8f4dc', '#d9e27c', '#e8934a', '#f8f4dc'],
  ['#f5f3ee', '#e5e1d6', '#16181d', '#1f4fd8', '#f03e2f', '#ffc72c'],
];

export function paletteOf(turn: number): Palette {
  const [back, shade, letters, ...inks] = cycle(rows, turn);
  return { back, shade, letters, inks };
}
