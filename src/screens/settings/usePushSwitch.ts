import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';

/**
 * The state of the push notification switch. Notifications can be turned off only in the phone's
 * settings.
 */
export function usePushSwitch() {
  const hasToken = useSelector(({ notificationToken }) => Boolean(notificationToken?.token));
  const [pushNotificationAllowed, setAllowed] = useState(false);
  const isOn = hasToken && pushNotificationAllowed;

  useEffect(() => {
    const check = () => AppManager.checkPushNotificaitonsPermission(setAllowed);
    check();
    // Rechecks on return to the foreground, because the alerts below send the user to the phone's
    // settings.
    const appState = AppState.addEventListener('change', (state) => state === 'active' && check());
    return () => appState.remove();
  }, []);

  const pushNotificationsSwitchPressed = () => {
    if (isOn) {
      AppManager.showAlert('Please disable push notifications in your phone settings!');
    } else {
      AppManager.setupPushNotifications((isPermitted) => {
        setAllowed(isPermitted);
        if (isPermitted) return;
        AppManager.showAlert('Please enable push notifications in your phone settings!');
      });
    }
    AppManager.checkPushNotificaitonsPermission(setAllowed);
  };

  return { isOn, onSwitch: pushNotificationsSwitchPressed };
}
