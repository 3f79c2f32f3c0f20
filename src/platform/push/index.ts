import * as Notifications from 'expo-notifications';
import { AppState, Platform } from 'react-native';
import { writeWarning } from '../console';
import { inbox } from './inbox';
import { toPushNotification } from './toPushNotification';
import type { Push, PushNotification, PushOptions } from './types';

const system = Platform.OS === 'ios' ? 'ios' : 'android';

// In the foreground the app's own pages show what is new, so a notification is listed without
// banner or sound.
Notifications.setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: false,
    shouldShowList: true,
    shouldPlaySound: false,
    shouldSetBadge: true,
  }),
});

/** The pressed notifications, for `watchPresses` and for the listener given to `configure`. */
const presses = inbox<PushNotification>();
const pressesToStore = inbox<PushNotification>();
let lastPressed: Notifications.Notification | undefined;

function receivePress({ notification }: Notifications.NotificationResponse): void {
  // The press that launches the app may also arrive as an event.
  const isKnown =
    notification.request.identifier === lastPressed?.request.identifier &&
    notification.date === lastPressed.date;
  if (isKnown) return;
  lastPressed = notification;
  const pressed = toPushNotification(system, notification, false);
  presses.put(pressed);
  pressesToStore.put(pressed);
}

const launch = Notifications.getLastNotificationResponse();
if (launch) receivePress(launch);
Notifications.addNotificationResponseReceivedListener(receivePress);

async function requestToken(permissions: PushOptions['permissions']): Promise<string> {
  // Android shows the permission prompt only once a channel exists.
  await Notifications.setNotificationChannelAsync('default', {
    name: 'Notifications',
    importance: Notifications.AndroidImportance.DEFAULT,
  });
  await Notifications.requestPermissionsAsync({
    ios: {
      allowAlert: permissions.alert,
      allowBadge: permissions.badge,
      allowSound: permissions.sound,
    },
  });
  return (await Notifications.getDevicePushTokenAsync()).data;
}

let release = () => {};

export const push: Push = {
  watchPresses: presses.watch,

  /** `senderId` is unused here: Android reads it from the project's push configuration. */
  configure: ({ permissions, onRegister, onNotification }) => {
    release();
    let known: string | null = null;
    let isCurrent = true;
    // The first token arrives twice: from `requestToken` and through the token listener.
    const report = (token: string) => {
      if (!isCurrent || token === known) return;
      known = token;
      onRegister({ token });
    };
    const arrivals = Notifications.addNotificationReceivedListener((notification) =>
      onNotification(toPushNotification(system, notification, AppState.currentState === 'active')),
    );
    const unwatchPresses = pressesToStore.watch(onNotification);
    const renewals = Notifications.addPushTokenListener(({ data }) => report(data));
    release = () => {
      isCurrent = false;
      arrivals.remove();
      unwatchPresses();
      renewals.remove();
    };
    requestToken(permissions).then(report, (failure) =>
      writeWarning(`No push registration: ${failure}`),
    );
  },

  permissions: async () => {
    const { granted, ios } = await Notifications.getPermissionsAsync();
    return { alert: ios ? ios.allowsAlert === true : granted };
  },

  setBadge: (count) => {
    Notifications.setBadgeCountAsync(count).catch((failure) =>
      writeWarning(`The badge stays as it is: ${failure}`),
    );
  },

  forget: () => {
    release();
    Promise.all([
      Notifications.dismissAllNotificationsAsync(),
      Notifications.unregisterForNotificationsAsync(),
    ]).catch((failure) => writeWarning(`Notifications may go on: ${failure}`));
  },
};
