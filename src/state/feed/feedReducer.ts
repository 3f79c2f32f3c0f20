import { sliceReducer } from '@/core/store/slice';

declare module '@/core/store' {
  interface RootState {
    /** Always empty: the posts of the feeds are in `newFeed`. */
    feed: Record<string, never>;
  }
}

export const feedReducer = sliceReducer<Record<string, never>>({}, {});
