import { getLoggedInUserId } from '@/core/session';
import { dispatch, getState } from '@/core/store';
import { cacheSlices } from './cacheSlices';
import type { CacheState } from './DataCacheActions';

/** Replaces the whole value of a slice. */
export function putSlice<Key extends keyof CacheState>(key: Key, value: CacheState[Key]): void {
  dispatch({ type: cacheSlices[key].type, payload: value });
}

export type IDListKey = {
  [Key in keyof CacheState]: CacheState[Key] extends number[] ? Key : never;
}[keyof CacheState];

/**
 * Takes an id out of a list, and gives the way back: it puts the id where it stood, unless somebody
 * else has signed in. An id that isn't there gives none.
 */
export function takeFromList(key: IDListKey, id: number): (() => void) | undefined {
  const place = getState()[key].indexOf(id);
  if (place < 0) return undefined;

  const owner = getLoggedInUserId();
  putSlice(
    key,
    getState()[key].filter((_, index) => index !== place),
  );
  return () => {
    const current = getState()[key];
    if (owner !== getLoggedInUserId() || current.includes(id)) return;
    putSlice(key, [...current.slice(0, place), id, ...current.slice(place)]);
  };
}
