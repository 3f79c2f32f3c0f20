type MediaPermission = 'authorized' | 'undetermined' | 'denied';

/** Missing metadata is an empty string. */
type MediaTrack = { albumTitle: string; albumArtist: string };

export type MediaLibrary = {
  checkPermission(): Promise<MediaPermission>;
  /** The system prompts the user only once; later calls return the same choice. */
  requestPermission(): Promise<MediaPermission>;
  /** The episodes that the system's own podcast app has downloaded; none without the permission. */
  podcastTracks(): Promise<MediaTrack[]>;
};
