import { Asset } from 'expo-asset';
import { Image, type ImageRequireSource } from 'react-native';
import type { AppPictures } from './types';

export const appPictures: AppPictures = {
  load: async (pictures) => {
    // Only a development build fetches them; what people install has them built in.
    if (__DEV__) await Asset.loadAsync(pictures);
  },
  areRemote: false,
  includes: (source): source is ImageRequireSource => Boolean(source) && !('uri' in Object(source)),
  sizeOf: (picture) => {
    const { width = 0, height = 0 } = Image.resolveAssetSource(picture) ?? {};
    return { width, height };
  },
  // React Native already picks the right density.
  forScreen: (picture) => picture,
};
