import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';

/** Whether the phone gets notifications. Only its own settings can turn them off. */
export function usePushSwitch() {
  const hasToken = useSelector(({ notificationToken }) => Boolean(notificationToken?.token));
  const [pushNotificationAllowed, setAllowed] = useState(false);
  const isOn = hasToken && pushNotificationAllowed;

  useEffect(() => {
    const check = () => AppManager.checkPushNotificaitonsPermission(setAllowed);
    check();
    // The alerts below send the user to those settings, and from there back here.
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
