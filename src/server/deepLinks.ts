import { getField } from '@/core/records/getField';
import { parseJSON } from '@/core/records/parseJSON';
import type { DeepLinkData } from './caches/records';
import { putSlice } from './caches/slices';

/** Stores the parameters of an opened deep link until the home screen handles them. */
export function updateBranchIOData(data: DeepLinkData): void {
  putSlice('branchIODataCache', data);
}

// Not used by the app yet.

/** Parses a field that holds a JSON string. Returns null if it is missing, empty or invalid. */
export function getParsedBranchField(record: unknown, key: string): unknown {
  return parseJSON(String(getField(record, key, ''))) ?? null;
}
