import { useRef, useState } from 'react';
import * as AppManager from '@/services/AppManager';

/**
 * Handles the prompt to allow notifications. Allowing and declining both call `onDone`, once. Some
 * devices never get a push token, so the wait for it ends after `timeoutMs`.
 */
export function usePushPrompt(timeoutMs: number, onDone: () => void) {
  const [isAllowed, setAllowed] = useState(false);
  const isFinished = useRef(false);

  const finish = () => {
    if (isFinished.current) return;
    isFinished.current = true;
    onDone();
  };

  const onAllow = () => {
    setAllowed(true);
    setTimeout(finish, timeoutMs);
    AppManager.setupPushNotifications(finish);
  };

  return { isAllowed, onAllow, onDecline: finish };
}
