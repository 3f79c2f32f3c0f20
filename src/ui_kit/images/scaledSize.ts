import { appPictures } from '@/platform/appPictures';
import type { PictureSize } from '@/platform/appPictures/types';
import type { PictureSource } from './AppImage';

/** An image's intrinsic size times a factor. A remote source may have no size. */
export function scaledSize(source: PictureSource, factor: number): Partial<PictureSize> {
  const { width, height } = appPictures.includes(source) ? appPictures.sizeOf(source) : source;
  return {
    width: width && width * factor,
    height: height && height * factor,
  };
}
