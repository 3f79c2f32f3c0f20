import { Asset } from 'expo-asset';
import type { ImageRequireSource } from 'react-native';
import { images } from './images';

/** The app's picture of exactly this name, such as "final-images/back-arrow.png". */
export function getImage(name: string): ImageRequireSource | undefined {
  return Object.hasOwn(images, name) ? images[name as keyof typeof images] : undefined;
}

/** Preloads every picture; rejects when one of them can't be loaded. */
export function loadImages(): Promise<Asset[]> {
  return Asset.loadAsync(Object.values(images));
}

export const ImageRegistry = { images, getImage, loadImages };

export { images };
