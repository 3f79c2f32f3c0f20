import { requireOptionalNativeModule } from 'expo';
import type { MediaLibrary } from './types';
import { unguarded } from './unguarded';

/**
 * Our own native module, in modules/media-library. It is iOS-only: Android gets an empty library.
 */
export const mediaLibrary: MediaLibrary =
  requireOptionalNativeModule<MediaLibrary>('SonaveraMediaLibrary') ?? unguarded(async () => []);
