import { type ExternalRoutes, json } from './external.ts';

/**
 * The podcasts on a made-up phone, as [title, artist, episodes]. The last isn't in the directory.
 */
const albums = [
  ['Deep Kitchen', 'Ottoline Marsh', 3],
  ['The Teapot Expedition', 'Kettle & Compass', 2],
  ['Ninety Seconds of Jazz', 'Orla Finnbar', 1],
  ['Signal Fires', 'Hilltop Radio', 1],
  ['Voice Memos for Grandpa', 'Dana', 4],
] as const;

/** The browser client's stand-in for the media library that shows are imported from. */
export const mediaLibrary: ExternalRoutes = {
  'GET /media-library': () =>
    json(
      albums.flatMap(([albumTitle, albumArtist, count]) =>
        Array(count).fill({ albumTitle, albumArtist }),
      ),
    ),
};
