import { makeRandom, type Random, seedOf } from '../world/random.ts';
import {
  bar,
  below,
  both,
  type Colour,
  circle,
  colour,
  type Layer,
  mix,
  type Picture,
  paint,
  ring,
} from './canvas.ts';

const coverSize = 300;
const portraitSize = 240;

/** Each from the ground colour to the strongest accent. */
const palettes = [
  ['#1f2a44', '#3d5a80', '#98c1d9', '#ee6c4d', '#f7ede2'],
  ['#f6bd60', '#f7ede2', '#f5cac3', '#84a59d', '#f28482'],
  ['#264653', '#2a9d8f', '#e9c46a', '#f4a261', '#e76f51'],
  ['#fefae0', '#ccd5ae', '#d4a373', '#606c38', '#283618'],
  ['#2b2d42', '#8d99ae', '#edf2f4', '#ef476f', '#ffd166'],
  ['#cdb4db', '#ffc8dd', '#ffafcc', '#a2d2ff', '#5e60ce'],
  ['#073b4c', '#118ab2', '#06d6a0', '#ffd166', '#ef476f'],
  ['#ffe8d6', '#ddbea9', '#cb997e', '#6b705c', '#3f4238'],
  ['#3a0ca3', '#7209b7', '#f72585', '#4cc9f0', '#ffe5ec'],
  ['#e0fbfc', '#c2dfe3', '#9db4c0', '#5c6b73', '#ff7f51'],
  ['#5f0f40', '#9a031e', '#fb8b24', '#e36414', '#ffe8c2'],
  ['#d8f3dc', '#95d5b2', '#52b788', '#2d6a4f', '#ffb703'],
] as const;

type Palette = [Colour, Colour, Colour, Colour, Colour];
type Motif = (random: Random, palette: Palette) => Layer[];

const motifs: Motif[] = [
  function rings(random, [, ...inks]) {
    const [x, y] = random.pick([
      [0.5, 0.5],
      [0.15, 0.85],
      [0.85, 0.2],
      [0.5, 1],
    ] as const);
    return [0.88, 0.7, 0.52, 0.34, 0.16].map((radius, index) => ({
      colour: inks[index % inks.length] ?? inks[0],
      shape: circle(x, y, radius),
    }));
  },
  function hills(random, [, far, middle, near, sun]) {
    const hill = (height: number) => {
      const phase = random.fraction() * 6;
      const depth = 0.04 + random.fraction() * 0.06;
      return below((x) => height + depth * Math.sin(phase + x * 5));
    };
    return [
      { colour: sun, shape: circle(0.25 + random.fraction() * 0.5, 0.36, 0.17) },
      { colour: far, shape: hill(0.52) },
      { colour: middle, shape: hill(0.68) },
      { colour: near, shape: hill(0.84) },
    ];
  },
  function soundBars(random, [, ...inks]) {
    return Array.from({ length: 7 }, (_, index) => {
      const half = 0.06 + 0.26 * random.fraction();
      return {
        colour: inks[1 + (index % 3)] ?? inks[0],
        shape: bar(0.14 + index * 0.12, 0.5 - half, 0.5 + half, 0.04),
      };
    });
  },
  function tiles(random, [, ...inks]) {
    const side = 1 / 3;
    return Array.from({ length: 9 }, (_, index) => {
      const left = (index % 3) * side;
      const top = Math.floor(index / 3) * side;
      const inTile = (x: number, y: number) =>
        Math.max(Math.abs(x - left - side / 2), Math.abs(y - top - side / 2)) - side / 2;
      const corner = circle(
        left + random.pick([0, side]),
        top + random.pick([0, side]),
        random.pick([side, side * 0.6]),
      );
      const middle = circle(left + side / 2, top + side / 2, side * 0.38);
      return {
        colour: random.pick(inks),
        shape: both(inTile, random.pick([corner, corner, middle])),
      };
    });
  },
  function overlap(random, [, , one, other, dot]) {
    const lean = random.pick([-0.12, 0, 0.12]);
    const left = circle(0.36, 0.5 + lean, 0.27);
    const right = circle(0.64, 0.5 - lean, 0.27);
    return [
      { colour: one, shape: left },
      { colour: other, shape: right },
      { colour: dot, shape: both(left, right) },
    ];
  },
  function waves(random, [, ...inks]) {
    const phase = random.fraction() * 6;
    const turns = random.pick([6, 9, 12]);
    return Array.from({ length: 6 }, (_, index) => ({
      colour: inks[index % inks.length] ?? inks[0],
      shape: below((x) => 0.14 + index * 0.15 + 0.035 * Math.sin(phase + x * turns)),
    }));
  },
  function moon(random, [ground, , glow, , light]) {
    const x = 0.4 + random.fraction() * 0.2;
    return [
      { colour: glow, shape: ring(x, 0.48, 0.4, 0.012) },
      { colour: glow, shape: ring(x, 0.48, 0.33, 0.02) },
      { colour: light, shape: circle(x, 0.48, 0.25) },
      { colour: ground, shape: circle(x + 0.1, 0.42, 0.2) },
    ];
  },
];

const paletteFor = (random: Random) => random.pick(palettes).map(colour) as Palette;

function cover(random: Random): Picture {
  const palette = paletteFor(random);
  const [ground, second] = palette;
  return paint(
    coverSize,
    [ground, mix(ground, second, 0.35)],
    random.pick(motifs)(random, palette),
  );
}

const skins = ['#ffdbc2', '#f1c27d', '#e0ac69', '#c68642', '#8d5524', '#5c3a21'].map(colour);
const hairs = ['#2c1b18', '#4a2c1a', '#7a4a24', '#b5651d', '#d9b380', '#8c8c93', '#1d1d24'].map(
  colour,
);

/** A head and shoulders, with the hair left out when there is no colour for it. */
function bust(random: Random, skin: Colour, shirt: Colour, hair: Colour | null): Layer[] {
  const fringe = random.pick([0.34, 0.37, 0.4]);
  const slant = random.pick([-0.35, -0.15, 0.15, 0.35]);
  const head = circle(0.5, 0.43, 0.185);
  const back = random.pick([
    circle(0.5, 0.41, 0.205),
    bar(0.5, 0.42, 0.62, 0.225),
    bar(0.5, 0.42, 0.52, 0.22),
    (x: number, y: number) =>
      Math.min(circle(0.5, 0.41, 0.205)(x, y), circle(0.5, 0.2, 0.085)(x, y)),
  ]);
  return [
    ...(hair ? [{ colour: hair, shape: back }] : []),
    { colour: shirt, shape: circle(0.5, 1.06, 0.37) },
    { colour: mix(skin, [0, 0, 0], 0.12), shape: bar(0.5, 0.5, 0.68, 0.075) },
    { colour: skin, shape: head },
    ...(hair
      ? [
          {
            colour: hair,
            shape: both(circle(0.5, 0.42, 0.2), (x, y) => y - fringe - slant * (x - 0.5)),
          } satisfies Layer,
        ]
      : []),
  ];
}

function portrait(random: Random): Picture {
  const [ground, second, , shirt] = paletteFor(random);
  return paint(
    portraitSize,
    [mix(ground, second, 0.5), second],
    bust(random, random.pick(skins), shirt, random.pick(hairs)),
  );
}

/** Nobody in particular. */
function silhouette(random: Random): Picture {
  const grey = colour('#b8bcc6');
  const layers = bust(random, grey, grey, null).map((layer) => ({ ...layer, colour: grey }));
  return paint(portraitSize, [colour('#eceef2'), colour('#e2e5ea')], layers);
}

/** Friends around a table, seen from above. */
function gathering(random: Random): Picture {
  const palette = paletteFor(random);
  const [ground, second, ...inks] = palette;
  const count = random.whole(4, 7);
  const turn = random.fraction() * 6;
  const friends = Array.from({ length: count }, (_, index): Layer => {
    const angle = turn + (index * 2 * Math.PI) / count;
    return {
      colour: inks[index % inks.length] ?? inks[0],
      shape: circle(0.5 + 0.29 * Math.cos(angle), 0.5 + 0.29 * Math.sin(angle), 0.12),
    };
  });
  const table: Layer = { colour: second, shape: circle(0.5, 0.5, 0.24) };
  return paint(coverSize, [ground, mix(ground, second, 0.3)], [table, ...friends]);
}

/** The folders of drawn pictures, and how those look. */
const folders: Record<string, (random: Random) => Picture> = {
  covers: cover,
  playlists: cover,
  categories: cover,
  people: portrait,
  groups: gathering,
  default_profile: silhouette,
};

/** The picture that belongs to a name like "covers/12.png", always the same. */
export function drawPicture(path: string): Picture | undefined {
  const [, folder = ''] = /^(\w+)\/[\w-]+\.png$/.exec(path) ?? [];
  return Object.hasOwn(folders, folder) ? folders[folder]?.(makeRandom(seedOf(path))) : undefined;
}
