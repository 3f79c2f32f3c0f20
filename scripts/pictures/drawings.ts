import { colours } from '../../src/core/theme/colours.ts';

const { defaultGrey, introduceIconColour, logoBlack, playGrey, splashYellow, white } = colours;

const GRID = 100;

const ground = (colour: string, radius = 0) =>
  `<rect width="${GRID}" height="${GRID}" rx="${radius}" fill="${colour}"/>`;

const scaled = (markup: string, scale: number) =>
  `<g transform="translate(50 50) scale(${scale}) translate(-50 -50)">${markup}</g>`;

/** The app's mark: two listeners, facing each other in an S. */
const mark = (colour: string) => `
  <path d="M69.94 18.7A22 22 0 1 0 50 50A22 22 0 1 1 30.06 81.3" fill="none"
    stroke="${colour}" stroke-width="11" stroke-linecap="round"/>
  <circle cx="50" cy="28" r="8" fill="${colour}"/>
  <circle cx="50" cy="72" r="8" fill="${colour}"/>`;

const badge = ground(splashYellow, 26) + scaled(mark(logoBlack), 0.7);

const name = (x: number, y: number, size: number, anchor: 'start' | 'middle') => `
  <text x="${x}" y="${y}" font-family="Figtree" font-weight="700" font-size="${size}"
    letter-spacing="${-size / 40}" text-anchor="${anchor}" fill="${logoBlack}">Sonavera</text>`;

const emblem = `
  <g transform="translate(24 8) scale(.52)">${badge}</g>
  ${name(50, 84, 20, 'middle')}`;

const person = `
  <circle cx="50" cy="41" r="16" fill="${playGrey}"/>
  <path d="M16 100a34 34 0 0 1 68 0z" fill="${playGrey}"/>`;

type Drawn = { grid: readonly [width: number, height: number]; markup: string };

const square = (markup: string): Drawn => ({ grid: [GRID, GRID], markup });

/** The images that are drawn here instead of taken from an icon set. */
export const drawings = {
  mark: square(mark(logoBlack)),
  silhouette: square(scaled(mark(white), 0.95)),
  /** The adaptive icon's foreground. Android launchers crop it to the middle two thirds. */
  foreground: square(scaled(mark(logoBlack), 0.5)),
  badge: square(badge),
  tile: square(ground(splashYellow) + scaled(mark(logoBlack), 0.7)),
  emblem: square(emblem),
  splash: square(scaled(emblem, 0.8)),
  lockup: {
    grid: [184, 48],
    markup: `<g transform="scale(.48)">${badge}</g>${name(58, 34, 29, 'start')}`,
  },
  cover: square(ground(defaultGrey) + scaled(mark(playGrey), 0.55)),
  person: square(ground(defaultGrey) + person),
  card: {
    grid: [144, 223],
    markup: `
      <rect x=".5" y=".5" width="143" height="222" rx="12" fill="${white}" stroke="${playGrey}"/>
      <path d="M1 62V12.5A11.5 11.5 0 0 1 12.5 1h119A11.5 11.5 0 0 1 143 12.5V62q-71 34-142 0z" fill="${introduceIconColour}"/>`,
  },
} as const satisfies Record<string, Drawn>;

export type Drawing = keyof typeof drawings;
