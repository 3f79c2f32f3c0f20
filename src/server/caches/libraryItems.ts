import type { RootState } from '@/core/store';
import type { IdTypePair } from './entityRecords';

/** The tiles of a section of the library. Only the bookmarks may be more. */
export const mostTiles = 10;

const first = (type: IdTypePair['type'], ids: number[]): IdTypePair[] =>
  ids.slice(0, mostTiles).map((id) => ({ id, type }));

/** What the library shows, also without a connection. The longest list is the last. */
export const libraryItems = {
  continueListening: (state: RootState) => first('episode', state.continueListeningEpisodesIDCache),
  latestEpisodes: (state: RootState) => first('episode', state.latestEpisodesIDCache),
  subscriptions: (state: RootState) => first('podcast', state.subscribedPodcastsIDCache),
  episodesToRate: (state: RootState) => first('episode', state.episodesToReviewIDCache),
  bookmarks: (state: RootState) => state.bookmarkedEpisodesIDCache,
};
