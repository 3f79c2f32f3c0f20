import type { MediaLibrary } from './types';

/** A media library that needs no permission. */
export const unguarded = (podcastTracks: MediaLibrary['podcastTracks']): MediaLibrary => ({
  checkPermission: async () => 'authorized',
  requestPermission: async () => 'authorized',
  podcastTracks,
});
