import { Image } from 'expo-image';
import { hosts } from './deck';

/** The pictures that the app has loaded before. */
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
    const isLoaded = requestPicture(String(address));
    if (isLoaded) cache.set(String(address), `/cache/${cache.size + 1}`);
    return isLoaded;
  };
}
