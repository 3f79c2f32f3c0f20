import { cycle } from '../../collections.ts';
import type { Random } from '../../world/random.ts';
import { styles, title } from './lettering.ts';
import { motifs } from './motifs.ts';
import { paletteOf } from './palettes.ts';
import { ground, moved } from './svg.ts';

/** The y coordinates of the emblem's centre and the title's centre. */
const layouts = [
  { emblem: 36, words: 79 },
  { emblem: 65, words: 20 },
  { emblem: 36, words: 79 },
] as const;

/** A cover: an emblem with the show's name, or only a larger emblem if there is no name. */
export function cover(turn: number, random: Random, name?: string): string {
  const palette = paletteOf(turn);
  const motif = cycle(motifs, turn)(palette, random);
  if (!name) return ground(palette.back) + moved('translate(50 50) scale(1.15)', motif);

  const { emblem, words } = cycle(layouts, turn);
  return [
    ground(palette.back),
    moved(`translate(50 ${emblem}) scale(.86)`, motif),
    title(name, random.pick(Object.values(styles)), words, palette.letters),
  ].join('');
}
