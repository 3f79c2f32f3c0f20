import { Image } from 'expo-image';

async function findInCache(address: string): Promise<string | undefined> {
  const path = await Image.getCachePathAsync(address);
  return path ? `file://${path}` : undefined;
}

/**
 * Loads a remote cover into the app's cache, unless it is there. Resolves to the URL of its file, which
 * needs no connection, or to undefined if the cover can't be loaded.
 */
export async function loadCover(address: string): Promise<string | undefined> {
  const file = await findInCache(address);
  // `prefetch` itself ignores the cache.
  if (file || !(await Image.prefetch(address, 'disk'))) return file;
  // iOS encodes some addresses, and the cache knows only the result.
  return (await findInCache(address)) ?? address;
}
