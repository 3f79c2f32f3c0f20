import type { Commands } from './call.ts';

export const deviceCommands = {
  reset_badge_count({ me }) {
    me.badgeCount = 0;
    return { success: true };
  },
} as const satisfies Commands;
