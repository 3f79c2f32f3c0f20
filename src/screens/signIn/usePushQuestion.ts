import { useRef, useState } from 'react';
import * as AppManager from '@/services/AppManager';

/**
 * Handles the prompt to allow notifications. Allowing and declining both call `onDone`, once. Some
 * devices never get a push token, so the wait for it ends after `timeoutMs`.
 */
export function usePushQuestion(patience: number, goOn: () => void) {
  const [isAllowed, setAllowed] = useState(false);
  const hasGoneOn = useRef(false);

  const finish = () => {
    if (hasGoneOn.current) return;
    hasGoneOn.current = true;
    goOn();
  };

  const onAllow = () => {
    setAllowed(true);
    setTimeout(finish, patience);
    AppManager.setupPushNotifications(finish);
  };

  return { isAllowed, onAllow, onDecline: finish };
}
