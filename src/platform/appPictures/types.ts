import type { ImageRequireSource } from 'react-native';

export type PictureSize = { width: number; height: number };

export type AppPictures = {
  /** Preloads bundled images. Rejects if one fails to load. */
  load(pictures: ImageRequireSource[]): Promise<void>;
  /** Whether bundled images load over the network, and so may fail. */
  areRemote: boolean;
  /** Whether a source is a bundled image rather than a URL. */
  includes(source: unknown): source is ImageRequireSource;
  /** An image's natural size in points. */
  sizeOf(picture: ImageRequireSource): PictureSize;
  /** The image's variant for this screen's pixel density. */
  forScreen(picture: ImageRequireSource): ImageRequireSource;
};
