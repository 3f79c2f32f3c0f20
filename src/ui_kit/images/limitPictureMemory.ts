import { Image } from 'expo-image';
import { platformIsIOS } from '@/core/device/window';

/** In bytes: four covers of 3,000 pixels, or a hundred of 600. */
const limit = 150_000_000;

/**
 * By default iOS keeps each picture in memory, in its full size, until the system warns. Android's
 * pictures have a limit of their own, and setting one throws.
 */
export function limitPictureMemory(): void {
  if (platformIsIOS()) Image.configureCache({ maxMemoryCost: limit });
}
