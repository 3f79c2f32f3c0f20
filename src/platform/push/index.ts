import * as Notifications from 'expo-notifications';
import { AppState, Platform } from 'react-native';
import { writeWarning } from '../console';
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

/** The notification that was tapped to launch the app. Later taps arrive through `watch`. */
const opening = Notifications.getLastNotificationResponse()?.notification ?? null;
let isOpeningRequested = false;
let isOpeningDelivered = false;

function watch(listener: (notification: PushNotification) => void): () => void {
  const arrivals = Notifications.addNotificationReceivedListener((notification) =>
    listener(toPushNotification(system, notification, AppState.currentState === 'active')),
  );
  const presses = Notifications.addNotificationResponseReceivedListener(({ notification }) => {
    const isOpening = notification.request.identifier === opening?.request.identifier;
    if (!isOpening) listener(toPushNotification(system, notification, false));
  });
  return () => {
    arrivals.remove();
    presses.remove();
  };
}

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
  watch,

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
    const unwatch = watch(onNotification);
    const renewals = Notifications.addPushTokenListener(({ data }) => report(data));
    release = () => {
      isCurrent = false;
      unwatch();
      renewals.remove();
    };
    requestToken(permissions).then(report, (failure) =>
      writeWarning(`No push registration: ${failure}`),
    );

    if (!opening || isOpeningDelivered) return;
    isOpeningDelivered = true;
    onNotification(toPushNotification(system, opening, false));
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

  openingNotification: async () => {
    if (!opening || isOpeningRequested) return null;
    isOpeningRequested = true;
    return toPushNotification(system, opening, false);
  },
};
