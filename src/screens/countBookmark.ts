import { analytics } from '@/platform/analytics';

const events = {
  episode: 'Bookmark: Episode',
  podcast: 'Bookmark: Podcast',
  playlist: 'Bookmark: Playlist',
};

/** Tells the analytics of a bookmark that is set or taken off. */
export const countBookmark = (kind: keyof typeof events) => analytics.logEvent(events[kind]);
