import { type RefObject, useEffect } from 'react';
import { BackHandler, type HostInstance } from 'react-native';
import { useScreenReaderFocus } from '@/core/dialogs/useScreenReaderFocus';
import type { NavigationHandle } from '@/core/navigation';

export interface OverlayKeysOptions {
  /** The view that covers the page while `isOpen`. */
  cover: RefObject<HostInstance | null>;
  isOpen: boolean;
  goBack: () => void;
  navigation: NavigationHandle;
}

/**
 * Lets an open overlay handle Android's back button, as long as its page is focused, and moves a
 * screen reader's focus to it.
 */
export function useOverlayKeys({ cover, isOpen, goBack, navigation }: OverlayKeysOptions): void {
  useScreenReaderFocus(cover, isOpen);
  useEffect(() => {
    if (!isOpen) return;
    const key = BackHandler.addEventListener('hardwareBackPress', () => {
      if (navigation.isFocused?.() === false) return false;
      goBack();
      return true;
    });
    return () => key.remove();
  }, [isOpen, goBack, navigation]);
}
