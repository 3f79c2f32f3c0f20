import { requireOptionalNativeModule } from 'expo';
import { permissionless } from './permissionless';
import type { MediaLibrary } from './types';

/**
 * Our own native module, in modules/media-library. It is iOS-only: Android gets an empty library.
 */
export const mediaLibrary: MediaLibrary =
  requireOptionalNativeModule<MediaLibrary>('SonaveraMediaLibrary') ??
  permissionless(async () => []);
