import { entryOf } from '../../collections.ts';
import { makeRandom, type Random, seedOf } from '../../world/random.ts';
import { cover } from './covers.ts';
import { gathering, portrait, silhouette } from './faces.ts';
import { type Format, render } from './render.ts';
import { toSvg } from './svg.ts';

type Kind = { pixels: number; draw: (turn: number, random: Random, title?: string) => string };

/** The folders of generated images. `pixels` suffices for the largest view that shows them. */
const folders: Record<string, Kind> = {
  covers: { pixels: 900, draw: cover },
  playlists: { pixels: 600, draw: cover },
  categories: { pixels: 600, draw: cover },
  people: { pixels: 360, draw: portrait },
  groups: { pixels: 600, draw: gathering },
  default_profile: { pixels: 360, draw: silhouette },
};

/** Generates the image for a path such as "covers/12.png". The same path gives the same image. */
export function drawPicture(path: string, format: Format, title?: string) {
  const [, folder = '', name = ''] = /^(\w+)\/([\w-]+)\.png$/.exec(path) ?? [];
  const kind = entryOf(folders, folder);
  if (!kind) return undefined;
  // Numbered images cycle through the designs, so that consecutive ids never look alike.
  const turn = /^\d{1,9}$/.test(name) ? Number(name) : seedOf(name);
  const svg = toSvg(kind.draw(turn, makeRandom(seedOf(path)), title), kind.pixels);
  return render(svg, format);
}
