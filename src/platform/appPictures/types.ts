import type { ImageRequireSource } from 'react-native';

export type AppPictures = {
  /** Loads the app's own pictures ahead of their first drawing; rejects when one can't be loaded. */
  load(pictures: ImageRequireSource[]): Promise<void>;
};
