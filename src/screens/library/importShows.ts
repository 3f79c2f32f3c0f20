import { watchUser } from '@/core/store/session';
import { failureReporter } from '@/core/toast/failureReporter';
import { mediaLibrary } from '@/platform/mediaLibrary';
import type { PodcastSearchResult } from '@/server/directorySearch';
import * as APIManager from '@/services/APIManager';
import type { Loaded } from '@/ui_kit/loading/useLoader';

export interface Imported {
  /** The imported shows that the user is now subscribed to, without duplicates. */
  shows: PodcastSearchResult[];
  permissionsDenied: boolean;
}

async function isAllowed(): Promise<boolean> {
  const status = await mediaLibrary.checkPermission();
  const answer = status === 'undetermined' ? await mediaLibrary.requestPermission() : status;
  return answer === 'authorized';
}

/** Finds only the best match. Resolves to undefined if the search fails. */
const searchPodcastsAndEpisodes = (term: string) => APIManager.searchPodcastsInItunesAPI(term, 1);

/** Subscribes to the best match of every album of podcasts on the device. */
export async function importShows(): Promise<Loaded<Imported>> {
  const isSameUser = watchUser();
  const reportFailure = failureReporter();
  const permissionsDenied = !(await isAllowed());
  const tracks = await mediaLibrary.podcastTracks();

  const albums = new Set(
    tracks.map(({ albumTitle, albumArtist }) => `${albumTitle} ${albumArtist}`),
  );
  const searches = await Promise.all(
    [...albums].filter((key) => key.trim()).map(searchPodcastsAndEpisodes),
  );
  const matches = searches.flatMap((found) => found ?? []).filter(({ itunesID }) => itunesID);
  const found = [...new Map(matches.map((show) => [show.itunesID, show])).values()];
  if (!isSameUser()) return { ok: false };

  const outcomes = await Promise.all(
    found.map(({ itunesID }) => APIManager.addSubscriptionWithPodcastItunesID.ask(itunesID)),
  );
  const shows = found.filter((_, index) => outcomes[index]?.ok);
  if (shows.length < found.length || searches.includes(undefined)) {
    if (shows.length === 0) return { ok: false };
    reportFailure('Some of your shows could not be imported.');
  }
  return { ok: true, value: { shows, permissionsDenied } };
}
