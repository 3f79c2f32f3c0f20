import { drawPicture } from './artwork.ts';
import { encodeJpeg } from './jpeg.ts';
import { encodePng } from './png.ts';

/** Drawing takes a few milliseconds, and a page asks for many. */
const drawn = new Map<string, Buffer>();

/** The picture of a path below the picture store, such as "covers/12.png". */
export function pictureAsPng(path: string): Buffer | undefined {
  const known = drawn.get(path);
  if (known) return known;
  const picture = drawPicture(path);
  if (!picture) return undefined;
  const png = encodePng(picture);
  drawn.set(path, png);
  return png;
}

export function pictureAsJpeg(path: string): Buffer | undefined {
  const picture = drawPicture(path);
  return picture && encodeJpeg(picture);
}
