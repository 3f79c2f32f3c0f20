import { json, type Places } from './visit.ts';

/** Albums of podcasts on a made-up phone, and how many episodes of each it holds. Nobody knows the last. */
const albums = [
  ['Deep Kitchen', 'Ottoline Marsh', 3],
  ['The Teapot Expedition', 'Kettle & Compass', 2],
  ['Ninety Seconds of Jazz', 'Orla Finnbar', 1],
  ['Signal Fires', 'Hilltop Radio', 1],
  ['Voice Memos for Grandpa', 'Dana', 4],
] as const;

/** For browsers, which have no media library to import shows from. */
export const mediaLibrary: Places = {
  'GET /media-library': () =>
    json(
      albums.flatMap(([albumTitle, albumArtist, count]) =>
        Array(count).fill({ albumTitle, albumArtist }),
      ),
    ),
};
