import { command } from './command';

export const resetBadgeCount = command('reset_badge_count');
