import { notNull } from './emptiness';

/** Ids from deep links and from the podcast directory may be strings. */
export type ID = number | string;

/** 7 and "7" are the same id. Two missing ids are not. */
export const isSameID = (a: ID | null | undefined, b: ID | null | undefined): boolean =>
  notNull(a) && String(a) === String(b);

const largestUniqueID = 1_000_000;
let currentUniqueID = 0;

/** The next number of the app-wide counter: 1 to 1,000,000, then 0, 1, 2 and so on. */
export function getUniqueID(): number {
  currentUniqueID = currentUniqueID < largestUniqueID ? currentUniqueID + 1 : 0;
  return currentUniqueID;
}
