import { platformIsIOS } from '@/core/device/window';

/** Puts the device on the server's list for push notifications, or takes it off. */
export function deviceRegistrationPath(pushToken: string, unregister: boolean): string {
  const query = new URLSearchParams({
    device_id: pushToken,
    device_type: platformIsIOS() ? 'ios' : 'android',
    ...(unregister && { unregister: 'true' }),
  });
  return `register-push-device-id?${query}`;
}
