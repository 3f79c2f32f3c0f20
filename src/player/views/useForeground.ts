import { type RefObject, useEffect } from 'react';
import { BackHandler, type HostInstance } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';

export interface Foreground {
  /** The view that covers the page while `isUp`. */
  cover: RefObject<HostInstance | null>;
  isUp: boolean;
  goBack: () => void;
  navigation: NavigationHandle;
}

/** Lets an open overlay handle Android's back button, as long as its page is focused. */
export function useForeground({ isUp, goBack, navigation }: Foreground): void {
  useEffect(() => {
    if (!isUp) return;
    const key = BackHandler.addEventListener('hardwareBackPress', () => {
      if (navigation.isFocused?.() === false) return false;
      goBack();
      return true;
    });
    return () => key.remove();
  }, [isUp, goBack, navigation]);
}
