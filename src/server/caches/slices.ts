import { withRowRestored } from '@/core/records/changeRows';
import { dispatch, getState } from '@/core/store';
import { watchUser } from '@/core/store/session';
import { type CacheState, cacheSlices } from './cacheSlices';

/** Replaces the whole value of a slice. */
export function putSlice<Key extends keyof CacheState>(key: Key, value: CacheState[Key]): void {
  dispatch({ type: cacheSlices[key].type, payload: value });
}

export type IDListKey = {
  [Key in keyof CacheState]: CacheState[Key] extends number[] ? Key : never;
}[keyof CacheState];

/**
 * Removes an id from a list. Returns an undo that restores it at its position unless the user has
 * changed, or undefined if the id wasn't in the list.
 */
export function removeFromList(key: IDListKey, id: number): (() => void) | undefined {
  const before = getState()[key];
  if (!before.includes(id)) return undefined;

  const isSameUser = watchUser();
  putSlice(
    key,
    before.filter((one) => one !== id),
  );
  return () => {
    if (!isSameUser()) return;
    putSlice(
      key,
      withRowRestored(getState()[key], before, (one) => one === id),
    );
  };
}
