import { getImageURI } from '@/core/addresses/pictures';
import * as shape from '@/core/records/shapes';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { withQuery } from '@/core/requests/withQuery';
import { withTimeout } from '@/core/requests/withTimeout';
import { getState } from '@/core/store';
import { device } from '@/platform/device';
import { files } from '@/platform/files';
import { cachedRecord } from '../caches/entityCaches';
import type { EpisodeRecord } from '../caches/entityRecords';
import { getPodcastEpisodesForIDs } from '../caches/fetchers';
import { getDownloadEntry, putDownloadEntry } from './entries';
import { getEpisodeImageDownloadDirectory } from './paths';

// The metadata and image stored with a download, so that the episode can be shown offline.

/** The timeout for each metadata request, in milliseconds. */
const timeoutMs = 10_000;

async function fetchOverSocket(episodeID: number): Promise<EpisodeRecord | undefined> {
  const outcome = await withTimeout(timeoutMs, getPodcastEpisodesForIDs([episodeID], true));
  return outcome.ok ? outcome.body[0] : undefined;
}

const details = shape.partial({
  title: shape.text,
  image: shape.text,
  description: shape.text,
  pub_date: shape.text,
  audio_length: shape.number,
  parent_podcast_title: shape.text,
});

/** Fetches the episode's details over REST and maps them to the field names of a record. */
async function fetchOverREST(episodeID: number) {
  const path = withQuery('episode/details', { episodeId: episodeID });
  const reply = await withTimeout(timeoutMs, sendAPIRequest(path, { answer: details }));
  if (!reply.ok) return undefined;
  const { title, image, description, pub_date, audio_length, parent_podcast_title } = reply.body;
  return { title, image, description, pub_date, audio_length, show: parent_podcast_title };
}

/**
 * The record to store with a download: from the websocket or else the cache, with REST as the
 * fallback if that gives no title.
 */
export async function recordForDownload(
  url: string,
  podcastID: number,
  episodeID: number,
): Promise<EpisodeRecord> {
  const known = (await fetchOverSocket(episodeID)) ?? cachedRecord('episodesDataCache', episodeID);
  if (known?.title) return known;

  const { show, ...fetched } = (await fetchOverREST(episodeID)) ?? {};
  const podcast_data = cachedRecord('podcastsDataCache', podcastID) ?? {
    id: podcastID,
    title: show,
  };
  return { ...fetched, id: episodeID, audio: url, podcast_data, ...known };
}

/** Downloads the episode's image and returns its local path, or the remote URL if that fails. */
export async function downloadImage(
  { id, image }: EpisodeRecord,
  signal?: AbortSignal,
): Promise<string | undefined> {
  if (!image) return image;
  const { uri } = getImageURI(image);
  const path = getEpisodeImageDownloadDirectory(id);
  try {
    await files.download(uri, path, { signal, isSmall: true });
    return device.system === 'android' ? `file://${path}` : path;
  } catch {
    return uri;
  }
}

async function completeDownload(podcastID: string, episodeID: number): Promise<void> {
  const record = await fetchOverSocket(episodeID);
  if (!record || !getDownloadEntry(podcastID, episodeID)) return;
  const image = await downloadImage(record);

  const entry = getDownloadEntry(podcastID, episodeID);
  if (!entry) {
    // The download was deleted while its image was being fetched.
    files.remove(getEpisodeImageDownloadDirectory(episodeID)).catch(() => {});
  } else if (entry.episodeData) {
    const episodeData = { ...entry.episodeData, ...record, image };
    putDownloadEntry(podcastID, episodeID, { ...entry, episodeData });
  }
}

/**
 * Fetches the title, show and image of downloads that finished while the server was unreachable.
 */
export function completeUntitledDownloads(): void {
  for (const [podcastID, ofShow] of Object.entries(getState().downloadedEpisodesDataCache ?? {})) {
    for (const { episodeData } of Object.values(ofShow)) {
      if (episodeData && !episodeData.title) completeDownload(podcastID, episodeData.id);
    }
  }
}
