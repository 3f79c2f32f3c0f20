import { platformIsIOS } from '@/core/device/window';

/** The path that registers the device for push notifications, or unregisters it. */
export function deviceRegistrationPath(pushToken: string, unregister: boolean): string {
  const query = new URLSearchParams({
    device_id: pushToken,
    device_type: platformIsIOS() ? 'ios' : 'android',
    ...(unregister && { unregister: 'true' }),
  });
  return `register-push-device-id?${query}`;
}
