import { Image } from 'expo-image';
import { toSafeURL } from '../files/safeURL';

/**
 * Loads a remote cover into the app's cache, unless it is there. Resolves to the path of its file, which
 * needs no connection, or to null if the cover can't be loaded.
 */
export async function loadCover(address: string): Promise<string | null> {
  const url = toSafeURL(address);
  const path = await Image.getCachePathAsync(url);
  // `prefetch` ignores the cache. If a URL has once sent something else than a picture, it never asks
  // again, but the app's own views do.
  if (path || !(await Image.prefetch(url, 'disk'))) return path;
  // On a full phone the cover isn't in the cache even now.
  return (await Image.getCachePathAsync(url)) ?? url;
}
