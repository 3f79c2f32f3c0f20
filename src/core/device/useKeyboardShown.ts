import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { device } from '@/platform/device';

/**
 * Whether the keyboard is shown on Android, where it shrinks the page; always false elsewhere.
 * Bottom bars hide meanwhile, to leave room for the content.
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
