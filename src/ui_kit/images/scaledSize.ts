import { appPictures } from '@/platform/appPictures';
import type { PictureSize } from '@/platform/appPictures/types';
import type { PictureSource } from './AppImage';

/** A picture's own size times a factor; an address may carry none. */
export function scaledSize(source: PictureSource, factor: number): Partial<PictureSize> {
  const { width, height } = appPictures.includes(source) ? appPictures.sizeOf(source) : source;
  return {
    width: width && width * factor,
    height: height && height * factor,
  };
}
