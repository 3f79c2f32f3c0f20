import { type ImageRequireSource, PixelRatio } from 'react-native';
import type { AppPictures, PictureSize } from './types';

/** What stands for a picture file in the browser's bundle. */
type BundledPicture = PictureSize & { uri: string };

/** The bundle names the file for plain screens; those for finer ones lie beside it. */
const density = Math.min(Math.ceil(PixelRatio.get()), 3);
const suffix = density > 1 ? `@${density}x` : '';

const bundled = (picture: ImageRequireSource) => picture as unknown as BundledPicture;

export const appPictures: AppPictures = {
  // Hundreds of requests would hold up the start; a browser fetches a picture when it's drawn.
  load: async () => {},
  includes: (source): source is ImageRequireSource => {
    const { uri, width } = (source ?? {}) as Partial<BundledPicture>;
    return width !== undefined && Boolean(uri?.startsWith('/'));
  },
  sizeOf: bundled,
  forScreen: (picture) => {
    const uri = bundled(picture).uri.replace(/(?=\.png$)/, suffix);
    return { ...bundled(picture), uri } as unknown as ImageRequireSource;
  },
};
