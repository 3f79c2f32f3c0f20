import { type Commands, numberOf } from './call.ts';

export const deviceCommands = {
  reset_badge_count({ me }) {
    me.badgeCount = 0;
    return { success: true };
  },
  /** Without a post, the client has closed its comments. */
  set_tracking_comments_feed_id(call) {
    call.connection.watchedPostId = numberOf(call, 'item_id') || null;
    return { success: true };
  },
} as const satisfies Commands;
