import { firebaseSenderID } from '@/core/constants/appInfo';
import { dispatch, getState } from '@/core/store';
import { device } from '@/platform/device';
import { push } from '@/platform/push';
import type { PushNotification, PushRegistration } from '@/platform/push/types';
import { DataCacheActions } from './caches/DataCacheActions';
import { putSlice } from './caches/slices';
import { resetBadgeCount } from './commands/notifications';
import { connectToAPI } from './rest/connectToAPI';
import { deviceRegistrationPath } from './rest/deviceRegistrationPath';
import { canSend } from './socket/connection';

async function areAlertsPermitted(): Promise<boolean> {
  const permissions = await push.permissions().catch(() => null);
  return permissions?.alert ?? false;
}

export async function checkPushNotificaitonsPermission(
  callback: (permitted: boolean) => void,
): Promise<void> {
  callback(await areAlertsPermitted());
}

/**
 * Requests the notification permission and registers the device. `done` runs when a push token
 * arrives, which may be never.
 */
export function setupPushNotifications(done: (permitted: boolean) => void = () => {}): void {
  putSlice('notificationToken', { token: null });
  push.configure({
    senderId: firebaseSenderID,
    permissions: { alert: true, badge: true, sound: true },
    onRegister: async (registration) => done(await storeRegistration(registration)),
    onNotification: storeNotification,
  });
}

async function storeRegistration(registration: PushRegistration): Promise<boolean> {
  if (registration.token) putSlice('notificationToken', registration);
  const permitted = await areAlertsPermitted();
  if (permitted) registerUnregisterDeviceForNotifications(false);
  return permitted;
}

/** Stores a notification for the home screen to handle. Foreground notifications are ignored. */
function storeNotification(notification: PushNotification): void {
  const data = device.system === 'android' ? { ...notification } : notification.data;
  if (notification.foreground === false && data) putSlice('pushNotificationData', data);
}

/** Registers the device on the server, or unregisters it. Does nothing without a push token. */
export async function registerUnregisterDeviceForNotifications(unregister: boolean): Promise<void> {
  const pushToken = getState().notificationToken?.token;
  if (!pushToken) return;
  const reply = await connectToAPI({
    path: deviceRegistrationPath(pushToken, unregister),
    authorised: true,
    mayBeForbidden: true,
  });
  const isDone = reply.ok || reply.why === 'forbidden';
  if (isDone) dispatch(DataCacheActions.pushNotificationStatusUpdated(`unregister? ${unregister}`));
}

/** Registers or unregisters the device on the server, to match the system permission. */
export async function updateBackendPushNotificationData(): Promise<void> {
  await registerUnregisterDeviceForNotifications(!(await areAlertsPermitted()));
}

/**
 * Clears the app icon's badge and, for a signed-in user, the server's count. Runs after each join
 * too, so nothing is queued for one.
 */
export function resetPushNotificationsBadgeCount(
  done: (isReset: boolean) => void = () => {},
): void {
  push.setBadge(0);
  if (!canSend()) return;
  resetBadgeCount.whenConnected().then(({ ok }) => done(ok));
}
