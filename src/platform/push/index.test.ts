import * as Notifications from 'expo-notifications';
import type { PushNotification } from './types';

const response = (identifier: string, date = 1) =>
  ({
    notification: {
      date,
      request: { identifier, trigger: null, content: { data: { identifier } } },
    },
  }) as unknown as Notifications.NotificationResponse;

test('each pressed notification is delivered once, also one that came while nobody listened', () => {
  let press = (_: Notifications.NotificationResponse) => {};
  Object.assign(Notifications, {
    getLastNotificationResponse: () => response('launch'),
    addNotificationResponseReceivedListener: (listener: typeof press) => {
      press = listener;
      return { remove: () => {} };
    },
  });
  const { push } = require('.') as typeof import('.');
  const showAlerts = jest.fn();
  const stored: unknown[] = [];
  const configure = () =>
    push.configure({
      senderId: '',
      permissions: { alert: true, badge: true, sound: true },
      onRegister: () => {},
      onNotification: (notification: PushNotification) => stored.push(notification.identifier),
    });

  press(response('launch'));
  const unwatch = push.watchPresses(showAlerts);
  expect(showAlerts).toHaveBeenCalledTimes(1);
  configure();
  press(response('in use'));
  expect(showAlerts).toHaveBeenCalledTimes(2);

  // Android has destroyed the activity, while JavaScript keeps playing.
  unwatch();
  press(response('while playing'));
  push.watchPresses(showAlerts)();
  expect(showAlerts).toHaveBeenCalledTimes(3);

  push.watchPresses(showAlerts);
  configure();
  expect(showAlerts).toHaveBeenCalledTimes(3);
  // A later notification that replaces an earlier one has the same identifier.
  press(response('while playing', 2));
  expect(showAlerts).toHaveBeenCalledTimes(4);
  expect(stored).toEqual(['launch', 'in use', 'while playing', 'while playing']);
});
