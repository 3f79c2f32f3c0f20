import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** Calls `onBack` for Android's back button and the browser's, which close the page if it returns false. */
export function useBackKey(onBack: () => boolean): void {
  const handle = useEffectEvent(onBack);
  useEffect(() => {
    const key = BackHandler.addEventListener('hardwareBackPress', () => handle());
    return () => key.remove();
  }, []);
}
