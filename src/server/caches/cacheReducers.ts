import type { Action } from '@/core/store';
import { cacheSlices } from './cacheSlices';
import type { CacheState } from './DataCacheActions';

type CacheReducers = {
  [Key in keyof CacheState]: (
    value: CacheState[Key] | undefined,
    action: Action,
  ) => CacheState[Key];
};

/** One reducer per slice, all alike: the slice's own action replaces its whole value. */
export const appReducer = Object.fromEntries(
  Object.entries(cacheSlices).map(([key, { type, start }]) => [
    key,
    (value: unknown = start, action: Action) => (action.type === type ? action.payload : value),
  ]),
) as CacheReducers;
