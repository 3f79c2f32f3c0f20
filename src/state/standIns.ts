/**
 * Slices whose reducers are still to come: an empty record each. Whoever builds one takes its key
 * out of here; the file goes with the last of them.
 */
const keys = ['player'] as const;

type StandIns = Record<(typeof keys)[number], object>;

declare module '@/core/store' {
  interface RootState extends StandIns {}
}

const empty = {};

export const standInReducers = Object.fromEntries(
  keys.map((key) => [key, (slice: object = empty) => slice]),
) as Record<(typeof keys)[number], (slice: object | undefined) => object>;
