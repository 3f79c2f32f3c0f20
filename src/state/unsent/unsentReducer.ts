import { creator, sliceReducer } from '@/core/store/slice';

/** Content that failed to post, by the id of its input box, oldest first. */
type UnsentSlice = Record<string, unknown[] | undefined>;

declare module '@/core/store' {
  interface RootState {
    unsent: UnsentSlice;
  }
}

interface Unsent {
  boxID: string;
  content: unknown;
}

const KEEP_UNSENT = 'KEEP_UNSENT';
const CLEAR_UNSENT = 'CLEAR_UNSENT';

export const keepUnsent = creator<Unsent>(KEEP_UNSENT);
export const clearUnsent = creator<string>(CLEAR_UNSENT);

export const unsentReducer = sliceReducer<UnsentSlice>(
  {},
  {
    [KEEP_UNSENT]: (slice, { boxID, content }: Unsent) => ({
      [boxID]: [...(slice[boxID] ?? []), content],
    }),
    [CLEAR_UNSENT]: (_, boxID: string) => ({ [boxID]: undefined }),
  },
);
