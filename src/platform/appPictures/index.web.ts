import { type ImageRequireSource, PixelRatio } from 'react-native';
import type { AppPictures, PictureSize } from './types';

/** What importing an image file returns in the web bundle. */
type BundledPicture = PictureSize & { uri: string };

/** The bundle refers to the 1x file; the @2x and @3x files are next to it. */
const density = Math.min(Math.ceil(PixelRatio.get()), 3);
const suffix = density > 1 ? `@${density}x` : '';

const bundled = (picture: ImageRequireSource) => picture as unknown as BundledPicture;

const urlOf = (picture: ImageRequireSource) => bundled(picture).uri.replace(/(?=\.png$)/, suffix);

/** Milliseconds before preloading starts, so that the first screen gets all the bandwidth. */
const headStart = 5000;

/**
 * Referenced images stay in the browser's memory, so they render even if its HTTP cache drops them.
 */
const preloaded: HTMLImageElement[] = [];

/** Preloads images one at a time, so that the user's own requests aren't held up. */
async function preload(pictures: ImageRequireSource[]): Promise<void> {
  for (const picture of pictures) {
    const image = new Image();
    preloaded.push(image);
    await new Promise((done) => {
      Object.assign(image, { onload: done, onerror: done, src: urlOf(picture) });
    });
  }
}

export const appPictures: AppPictures = {
  // Preloads later, as hundreds of requests would delay the start. Without preloading, an icon
  // first rendered offline would be blank.
  load: async (pictures) => {
    setTimeout(() => preload(pictures), headStart);
  },
  areRemote: true,
  includes: (source): source is ImageRequireSource => {
    const { uri, width } = (source ?? {}) as Partial<BundledPicture>;
    return width !== undefined && Boolean(uri?.startsWith('/'));
  },
  sizeOf: bundled,
  forScreen: (picture) =>
    ({ ...bundled(picture), uri: urlOf(picture) }) as unknown as ImageRequireSource,
};
