type MediaPermission = 'authorized' | 'undetermined' | 'denied';

/** What a track doesn't say is the empty text. */
type MediaTrack = { albumTitle: string; albumArtist: string };

export type MediaLibrary = {
  checkPermission(): Promise<MediaPermission>;
  /** The system asks the user once; later it gives their answer again. */
  requestPermission(): Promise<MediaPermission>;
  /** The episodes that the system's own podcast app has downloaded; none without the permission. */
  podcastTracks(): Promise<MediaTrack[]>;
};
