import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { device } from '@/platform/device';

/** Calls `onBack` for Android's back button and the browser's, which close the page if it returns false. */
export function useBackKey(onBack: () => boolean): void {
  const handle = useEffectEvent(onBack);
  useEffect(() => {
    if (device.system !== 'android') return;
    const key = BackHandler.addEventListener('hardwareBackPress', () => handle());
    return () => key.remove();
  }, []);
}
