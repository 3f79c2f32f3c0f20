import type { ID } from '@/core/records';
import { files } from '@/platform/files';

/** Where an episode's audio is kept; without an id, the folder of them all. */
export function getEpisodeDownloadDirectory(episodeID?: ID, extension = 'mp3'): string {
  const folder = `${files.documentsFolder}/episodes`;
  return episodeID ? `${folder}/${episodeID}.${extension}` : folder;
}

/** Where an episode's picture is kept; without an id, the folder of them all. */
export function getEpisodeImageDownloadDirectory(episodeID?: ID): string {
  const folder = `${files.documentsFolder}/episode_images`;
  return episodeID ? `${folder}/${episodeID}.png` : folder;
}

/** The extension under which the audio of an address is kept. */
export function audioExtension(address: string): string {
  const [path = ''] = address.replace(/^\w+:\/\/[^/?#]*/, '').split(/[?#]/);
  return /\.([a-z\d]+)\s*$/i.exec(path)?.[1] ?? 'mp3';
}
