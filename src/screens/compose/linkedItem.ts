import type { Item } from '@/core/navigation/params';
import type { IdTypePair } from '@/server/caches/entityRecords';

/** What a post or a recommendation is about: the first of the three that is given. */
export function linkedItemOf({ episodeID, podcastID, playlistID }: Item): IdTypePair | undefined {
  if (episodeID) return { id: episodeID, type: 'episode' };
  if (podcastID) return { id: podcastID, type: 'podcast' };
  return playlistID ? { id: playlistID, type: 'playlist' } : undefined;
}

/** The same three, for the next page. */
export const itemIDsOf = ({ episodeID = null, podcastID = null, playlistID = null }: Item) => ({
  episodeID,
  podcastID,
  playlistID,
});
