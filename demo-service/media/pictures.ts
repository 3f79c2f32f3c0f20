import type { World } from '../world/types.ts';
import type { Format } from './artwork/render.ts';

/** Caches promises, since a page may request an image again while it is still rendering. */
const drawn = new Map<string, Promise<Buffer | undefined>>();

const titleOn = ({ shows, directory }: World, path: string) =>
  [...shows.values(), ...directory].find(({ picture }) => picture === `media/${path}`)?.title;

/** The generated image for a path below "media/", such as "covers/12.png". */
export function drawnPicture(world: World, path: string, format: Format) {
  const title = titleOn(world, path);
  const key = JSON.stringify([path, format, title]);
  // Imported lazily: the graphics libraries are slow to load and would delay the start.
  const picture =
    drawn.get(key) ??
    import('./artwork/draw.ts').then(({ drawPicture }) => drawPicture(path, format, title));
  drawn.set(key, picture);
  // A failure isn't cached, so the next request retries.
  picture.catch(() => drawn.delete(key));
  return picture;
}
