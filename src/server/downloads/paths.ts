import type { ID } from '@/core/records/ids';
import { type Shape, text } from '@/core/records/shapes';
import { files } from '@/platform/files';

/** The path of an episode's audio file or, without an id, of the audio folder. */
export function getEpisodeDownloadDirectory(episodeID?: ID, extension = 'mp3'): string {
  const folder = `${files.documentsFolder}/episodes`;
  return episodeID ? `${folder}/${episodeID}.${extension}` : folder;
}

/** The path of an episode's image file or, without an id, of the image folder. */
export function getEpisodeImageDownloadDirectory(episodeID?: ID): string {
  const folder = `${files.documentsFolder}/episode_images`;
  return episodeID ? `${folder}/${episodeID}.png` : folder;
}

/** The file extension for the audio at this URL; "mp3" if the URL has none. */
export function audioExtension(url: string): string {
  const [path = ''] = url.replace(/^\w+:\/\/[^/?#]*/, '').split(/[?#]/);
  return /\.([a-z\d]+)\s*$/i.exec(path)?.[1] ?? 'mp3';
}

/** A saved URL or path. The path of a downloaded file becomes its current one. */
export const savedPath: Shape<string> = (given) => {
  const path = text(given);
  return path && files.currentPath(path);
};
