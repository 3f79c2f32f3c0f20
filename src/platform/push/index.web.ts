import type { Push } from './types';

/** A stub: the server sends no push notifications to browsers. */
export const push: Push = {
  configure: ({ onRegister }) => onRegister({ token: '' }),
  permissions: async () => ({
    alert: 'Notification' in window && Notification.permission === 'granted',
  }),
  setBadge: () => {},
  forget: () => {},
  watchPresses: () => () => {},
};
