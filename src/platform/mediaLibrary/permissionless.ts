import type { MediaLibrary } from './types';

/** A media library that needs no permission. */
export const permissionless = (podcastTracks: MediaLibrary['podcastTracks']): MediaLibrary => ({
  checkPermission: async () => 'authorized',
  requestPermission: async () => 'authorized',
  podcastTracks,
});
