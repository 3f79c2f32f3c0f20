import { type RefObject, useEffect } from 'react';
import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Milliseconds until an overlay has slid in. Neither system focuses anything invisible. */
const entranceTime = 300;

/** Moves the focus of VoiceOver or TalkBack into an overlay that opens. */
export function useScreenReaderFocus(overlay: RefObject<HostInstance | null>, isOpen: boolean) {
  useEffect(() => {
    if (!isOpen) return;
    const entrance = setTimeout(() => {
      if (overlay.current) AccessibilityInfo.sendAccessibilityEvent(overlay.current, 'focus');
    }, entranceTime);
    return () => clearTimeout(entrance);
  }, [overlay, isOpen]);
}
