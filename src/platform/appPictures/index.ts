import { Asset } from 'expo-asset';
import type { AppPictures } from './types';

export const appPictures: AppPictures = {
  load: async (pictures) => {
    await Asset.loadAsync(pictures);
  },
};
