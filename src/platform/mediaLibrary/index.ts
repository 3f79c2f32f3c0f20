import { requireOptionalNativeModule } from 'expo';
import type { MediaLibrary } from './types';
import { unguarded } from './unguarded';

/** The module is our own, in modules/media-library, and for iOS alone: Android has nothing to find. */
export const mediaLibrary: MediaLibrary =
  requireOptionalNativeModule<MediaLibrary>('SonaveraMediaLibrary') ?? unguarded(async () => []);
