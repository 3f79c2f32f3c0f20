import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { device } from '@/platform/device';

/**
 * Whether the keyboard takes part of the page away, as Android's does. What lies at the bottom then
 * makes way for what is being typed about.
 */
export function useKeyboardShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    if (device.system !== 'android') return;
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setShown(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isShown;
}
