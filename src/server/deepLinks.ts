import { getField, parseJSON } from '@/core/records';
import { dispatch } from '@/core/store';
import { DataCacheActions } from './caches/DataCacheActions';
import type { DeepLinkData } from './caches/records';

/** Keeps what an opened link carried until the home screen has followed it. */
export function updateBranchIOData(data: DeepLinkData): void {
  dispatch(DataCacheActions.branchIODataCacheUpdated(data));
}

/** Reads a field that holds JSON text; null when it is missing, empty or something else. */
export function getParsedBranchField(record: unknown, key: string): unknown {
  return parseJSON(String(getField(record, key, ''))) ?? null;
}
