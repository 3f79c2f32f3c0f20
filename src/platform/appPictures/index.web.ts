import { type ImageRequireSource, PixelRatio } from 'react-native';
import type { AppPictures, PictureSize } from './types';

/** What stands for a picture file in the browser's bundle. */
type BundledPicture = PictureSize & { uri: string };

/** The bundle names the file for plain screens; those for finer ones lie beside it. */
const density = Math.min(Math.ceil(PixelRatio.get()), 3);
const suffix = density > 1 ? `@${density}x` : '';

const bundled = (picture: ImageRequireSource) => picture as unknown as BundledPicture;

const addressOf = (picture: ImageRequireSource) =>
  bundled(picture).uri.replace(/(?=\.png$)/, suffix);

/** Milliseconds that the first screen has the connection to itself. */
const headStart = 5000;

/** A browser draws a picture that is held from its memory, whatever its cache has kept. */
const held: HTMLImageElement[] = [];

/** One after the other, so that what the user asks for meanwhile doesn't wait. */
async function fetchAhead(pictures: ImageRequireSource[]): Promise<void> {
  for (const picture of pictures) {
    const image = new Image();
    held.push(image);
    await new Promise((done) => {
      Object.assign(image, { onload: done, onerror: done, src: addressOf(picture) });
    });
  }
}

export const appPictures: AppPictures = {
  // Hundreds of requests would hold up the start. Without them, a button first drawn offline is blank.
  load: async (pictures) => {
    setTimeout(() => fetchAhead(pictures), headStart);
  },
  includes: (source): source is ImageRequireSource => {
    const { uri, width } = (source ?? {}) as Partial<BundledPicture>;
    return width !== undefined && Boolean(uri?.startsWith('/'));
  },
  sizeOf: bundled,
  forScreen: (picture) =>
    ({ ...bundled(picture), uri: addressOf(picture) }) as unknown as ImageRequireSource,
};
