import { cycle } from '../../collections.ts';
import type { Random } from '../../world/random.ts';
import { paletteOf } from './palettes.ts';
import { box, disc, faint, ground, line, moved, ring, shape, times } from './svg.ts';

const skins = ['#ffdcc5', '#f6c9a3', '#e8b283', '#cf9560', '#b07345', '#8a5636'];
const hairColours = [
  '#241a1a',
  '#241a1a',
  '#43291b',
  '#1f1d29',
  '#b0501f',
  '#dcae5f',
  '#33211f',
  '#3a2418',
  '#9a9aa3',
];
const backs = [
  '#ffd98a',
  '#a9dcd3',
  '#ffc2b8',
  '#bcd4ff',
  '#d9ccf7',
  '#cbe5a8',
  '#ffbf8f',
] as const;
const shirts = [
  '#e5533d',
  '#1f6f78',
  '#27345c',
  '#f2a922',
  '#6a4bc4',
  '#2f7d4f',
  '#fffaf0',
  '#c2356b',
];
const dark = '#2a1c1c';

/** A hairstyle's two SVG layers: behind the head, and over the forehead. */
type Hair = (colour: string) => [behind: string, before: string];

const curls = (count: number, reach: number, size: number, colour: string) =>
  times(count, (index) => {
    const angle = Math.PI * (0.95 + (1.1 * index) / (count - 1));
    return disc(50 + reach * Math.cos(angle), 41 + reach * Math.sin(angle), size, colour);
  });
const parted = 'M30 47C27 17 73 17 70 47Q58 42 50 30Q42 42 30 47z';
const swept = 'M30 47C26 16 74 16 70 47Q66 40 63 33Q48 41 34 39z';

const hairs: [Hair, ...Hair[]] = [
  (colour) => ['', curls(9, 16.5, 6.5, colour) + disc(50, 28, 7, colour)],
  (colour) => [
    shape('M27 44C27 14 73 14 73 44V62q0 6-7 6H34q-7 0-7-6z', colour),
    shape(swept, colour),
  ],
  (colour) => [
    disc(50, 39, 17, colour),
    shape('M31 46C26 30 32 23 40 21C52 14 68 18 66 26Q73 31 69 46L65 34Q50 37 36 33z', colour),
  ],
  (colour) => [
    shape('M28 44C28 14 72 14 72 44Q78 66 74 82H26Q22 66 28 44z', colour),
    shape(parted, colour),
  ],
  (colour) => [disc(50, 18, 9, colour), shape(parted, colour)],
  (colour) => ['', shape('M31 45C28 17 72 17 69 45L65 34Q50 29 35 34z', colour)],
  (colour) => [
    curls(10, 21, 9, colour),
    shape('M31 43C29 18 71 18 69 43Q64 31 50 31T31 43z', colour),
  ],
  (colour) => ['', shape(swept, colour)],
];

const mouths = [
  line('M45 55.5q5 4.5 10 0', dark, 1.4),
  line('M46 56.5q5 2.5 9-1.5', dark, 1.4),
  shape('M44 54.5h12a6 5.5 0 0 1-12 0z', '#fff'),
];

const glasses =
  ring(42.5, 46, 5.6, dark, 1.2) +
  ring(57.5, 46, 5.6, dark, 1.2) +
  line('M48.3 45.5h3.4', dark, 1.2);

const headphones = (colour: string) =>
  line('M28 44C26 12 74 12 72 44', colour, 3) +
  box(25, 39, 8, 16, colour, 4) +
  box(67, 39, 8, 16, colour, 4);

const shoulders = 'M16 150V100C16 80 32 73 50 73S84 80 84 100V150z';

/** Head and shoulders. The shoulders extend below the image's edge. */
function bust(turn: number, random: Random): string {
  const skin = random.pick(skins);
  const shirt = random.pick(shirts);
  const [behind, before] = cycle(hairs, turn)(random.pick(hairColours));
  const tilt = `rotate(${random.whole(-5, 5)} 50 62)`;
  const both = (part: string) => part + moved('translate(100) scale(-1 1)', part);
  return [
    moved(tilt, behind),
    shape(shoulders, shirt),
    box(42.5, 56, 15, 25, skin, 7.5),
    faint(0.14, shape('M42.5 60h15v7q-7.5 5-15 0z', dark)),
    moved(
      tilt,
      both(disc(31.5, 48, 3.8, skin)),
      box(32, 27, 36, 39, skin, 18),
      faint(0.25, both(disc(38.5, 53, 3.4, '#f0584a')), line('M50.5 47l1.3 4.2h-2.6', dark, 1.1)),
      both(disc(42.5, 46, 1.8, dark)),
      random.pick(mouths),
      before,
      random.chance(0.25) ? glasses : '',
      random.chance(0.25) ? headphones(shirt) : '',
    ),
  ].join('');
}

export const portrait = (turn: number, random: Random) =>
  ground(cycle(backs, turn)) + moved('translate(-7.5 -4) scale(1.15)', bust(turn, random));

/** The default profile picture. */
export const silhouette = () =>
  ground('#e8eaef') + disc(50, 43, 20, '#b8bcc6') + disc(50, 106, 37, '#b8bcc6');

type Place = [middle: number, top: number, scale: number];

/** The positions of the people in a group's picture, from back to front. */
// biome-ignore format: one pose per line
const poses: [Place[], ...Place[][]] = [
  [[25, 22, 0.6], [75, 22, 0.6], [50, 32, 0.72]],
  [[36, 10, 0.52], [64, 10, 0.52], [22, 40, 0.54], [78, 40, 0.54], [50, 45, 0.58]],
  [[50, 6, 0.6], [29, 36, 0.66], [71, 36, 0.66]],
];

/** A group's picture: several people posing for a photo. */
export function gathering(turn: number, random: Random): string {
  const { back, shade } = paletteOf(turn);
  const friends = cycle(poses, turn).map(([middle, top, scale], index) =>
    moved(
      `translate(${middle - 50 * scale} ${top}) scale(${scale})`,
      bust(turn + 3 * index, random),
    ),
  );
  return [
    ground(back),
    disc(50, 54, 48, shade),
    disc(50, 54, 41, cycle(backs, turn)),
    ...friends,
  ].join('');
}
