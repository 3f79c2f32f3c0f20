import { type RefObject, useEffect, useEffectEvent } from 'react';
import { AccessibilityInfo, BackHandler, type HostInstance } from 'react-native';
import { useScreenReaderFocus } from '@/core/dialogs/useScreenReaderFocus';
import type { NavigationHandle } from '@/core/navigation';

export interface OverlayKeysOptions {
  /** The view that covers the page while `isOpen`. */
  cover: RefObject<HostInstance | null>;
  /** The button that opens the overlay. */
  opener: RefObject<HostInstance | null>;
  isOpen: boolean;
  goBack: () => void;
  navigation: NavigationHandle;
}

/**
 * Lets an open overlay handle Android's back button, as long as its page is focused, and moves a
 * screen reader's focus to it. The focus returns to the opener when the component unmounts, which it
 * should do once the overlay has slid out.
 */
export function useOverlayKeys(options: OverlayKeysOptions): void {
  const { cover, opener, isOpen, goBack, navigation } = options;
  useScreenReaderFocus(cover, isOpen);
  const returnFocus = useEffectEvent(() => {
    const isBelowPage = navigation.isFocused?.() === false;
    if (!opener.current || isBelowPage) return;
    AccessibilityInfo.sendAccessibilityEvent(opener.current, 'focus');
  });
  useEffect(() => () => returnFocus(), []);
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
