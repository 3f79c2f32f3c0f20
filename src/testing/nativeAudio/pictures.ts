import { Image } from 'expo-image';
import { hosts } from './deck';

/** The paths of the pictures that have loaded, by their encoded URLs. */
const cache = new Map<string, string>();

/** Returns whether the picture's host sends it. */
export function requestPicture(address: string): boolean {
  hosts.pictureRequests.push(address);
  return hosts.isOnline && !hosts.missing.has(address);
}

/** Simulates the cache of `expo-image` on iOS. */
export function installPictures(): void {
  cache.clear();
  Image.getCachePathAsync = async (address) => cache.get(address) ?? null;
  // It asks the host even for a picture in the cache.
  Image.prefetch = async (address) => {
    const url = encodeURI(decodeURI(String(address)));
    const isLoaded = requestPicture(url);
    if (isLoaded) cache.set(url, `/cache/${cache.size + 1}`);
    return isLoaded;
  };
}
