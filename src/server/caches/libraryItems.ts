import type { RootState } from '@/core/store';
import type { IdTypePair } from './entityRecords';

/** The maximum number of tiles in a library section, except for the bookmarks. */
export const maxTiles = 10;

const first = (type: IdTypePair['type'], ids: number[]): IdTypePair[] =>
  ids.slice(0, maxTiles).map((id) => ({ id, type }));

/** The items that the library shows, also offline. The longest list comes last. */
export const libraryItems = {
  continueListening: (state: RootState) => first('episode', state.continueListeningEpisodesIDCache),
  latestEpisodes: (state: RootState) => first('episode', state.latestEpisodesIDCache),
  subscriptions: (state: RootState) => first('podcast', state.subscribedPodcastsIDCache),
  episodesToRate: (state: RootState) => first('episode', state.episodesToReviewIDCache),
  bookmarks: (state: RootState) => state.bookmarkedEpisodesIDCache,
};
