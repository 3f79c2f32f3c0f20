import { withRowBack } from '@/core/records/withRowBack';
import { unchanged } from '@/core/requests/unchanged';
import { dispatch, getState } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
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
 * Takes an id out of a list, and gives the way back: it puts the id back in its place, unless
 * somebody else has signed in. An id that isn't there gives none.
 */
export function takeFromList(key: IDListKey, id: number): (() => void) | undefined {
  const before = getState()[key];
  if (!before.includes(id)) return undefined;

  const isSameUser = unchanged(getLoggedInUserId);
  putSlice(
    key,
    before.filter((one) => one !== id),
  );
  return () => {
    if (!isSameUser()) return;
    putSlice(
      key,
      withRowBack(getState()[key], before, (one) => one === id),
    );
  };
}
