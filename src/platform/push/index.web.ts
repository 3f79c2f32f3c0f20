import type { Push } from './types';

/** The service sends nothing to browsers: no token ever comes, nor a notification. */
export const push: Push = {
  configure: () => {},
  permissions: async () => ({
    alert: 'Notification' in window && Notification.permission === 'granted',
  }),
  setBadge: () => {},
  openingNotification: async () => null,
  watch: () => () => {},
};
