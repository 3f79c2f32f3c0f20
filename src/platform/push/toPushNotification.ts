import type { Notification } from 'expo-notifications';
import type { PushNotification } from './types';

/** The custom data that the server attached to the notification. */
function payloadOf({ request }: Notification): Record<string, unknown> {
  const { trigger, content } = request;
  const isPush = trigger !== null && 'type' in trigger && trigger.type === 'push';
  const sent = isPush ? (trigger.remoteMessage?.data ?? trigger.payload) : undefined;
  return sent ?? content.data ?? {};
}

export function toPushNotification(
  system: 'ios' | 'android',
  notification: Notification,
  foreground: boolean,
): PushNotification {
  const payload = payloadOf(notification);
  return system === 'android' ? { ...payload, foreground } : { data: payload, foreground };
}
