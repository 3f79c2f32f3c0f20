import type { ImageRequireSource } from 'react-native';
import { appPictures } from '@/platform/appPictures';
import { images } from './images';

/** The bundled image with exactly this name, such as "final-images/back-arrow.png". */
export function getImage(name: string): ImageRequireSource | undefined {
  return Object.hasOwn(images, name) ? images[name as keyof typeof images] : undefined;
}

/** Preloads every bundled image; rejects if any fails to load. */
export function loadImages(): Promise<void> {
  return appPictures.load(Object.values(images));
}

// Not used by the app yet.

export const ImageRegistry = { images, getImage, loadImages };
