import type { MediaLibrary } from './types';

/** A library that needs nobody's permission. */
export const unguarded = (podcastTracks: MediaLibrary['podcastTracks']): MediaLibrary => ({
  checkPermission: async () => 'authorized',
  requestPermission: async () => 'authorized',
  podcastTracks,
});
