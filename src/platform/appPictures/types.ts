import type { ImageRequireSource } from 'react-native';

export type PictureSize = { width: number; height: number };

export type AppPictures = {
  /** Loads the app's own pictures ahead of their first drawing; rejects when one can't be loaded. */
  load(pictures: ImageRequireSource[]): Promise<void>;
  /** Whether a source is one of the app's own pictures and not an address. */
  includes(source: unknown): source is ImageRequireSource;
  /** The points that a picture takes when nothing scales it. */
  sizeOf(picture: ImageRequireSource): PictureSize;
  /** The picture in the density of this screen. */
  forScreen(picture: ImageRequireSource): ImageRequireSource;
};
