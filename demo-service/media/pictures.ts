import type { World } from '../world/types.ts';
import type { Format } from './artwork/render.ts';

/** A page asks for many, and for some of them twice before they are done. */
const drawn = new Map<string, Promise<Buffer | undefined>>();

const titleOn = ({ shows, directory }: World, path: string) =>
  [...shows.values(), ...directory].find(({ picture }) => picture === `media/${path}`)?.title;

/** The picture of a path below the picture store, such as "covers/12.png". */
export function drawnPicture(world: World, path: string, format: Format) {
  const title = titleOn(world, path);
  const key = JSON.stringify([path, format, title]);
  // The libraries that draw are slow to load, and the service starts without them.
  const picture =
    drawn.get(key) ??
    import('./artwork/draw.ts').then(({ drawPicture }) => drawPicture(path, format, title));
  drawn.set(key, picture);
  // One that has failed is tried again the next time.
  picture.catch(() => drawn.delete(key));
  return picture;
}
