import { useRef, useState } from 'react';
import * as AppManager from '@/services/AppManager';

/**
 * Whether the user wants notifications; either answer leads on, once. Some devices never get a push
 * token, so it is awaited for `patience` milliseconds at most.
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
