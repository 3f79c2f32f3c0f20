import { analytics } from '@/platform/analytics';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { setBookmarkOverSocket } from '@/state/library/bookmarks';

const events = {
  episode: 'Bookmark: Episode',
  podcast: 'Bookmark: Podcast',
  playlist: 'Bookmark: Playlist',
};

/** Sets or removes a bookmark over the websocket, and logs an analytics event. */
export function setBookmarkAndLog(item: IdTypePair, isSet: boolean) {
  analytics.logEvent(events[item.type]);
  return setBookmarkOverSocket(item, isSet);
}
