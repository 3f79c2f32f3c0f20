import { sliceReducer } from '@/core/store/slice';

declare module '@/core/store' {
  interface RootState {
    /** Holds nothing: the posts of the feeds are in `newFeed`. */
    feed: Record<string, never>;
  }
}

export const feedReducer = sliceReducer<Record<string, never>>({}, {});
