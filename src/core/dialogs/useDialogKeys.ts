import { type RefObject, useEffect, useRef } from 'react';
import { BackHandler, type HostInstance, Keyboard } from 'react-native';
import { useScreenReaderFocus } from './useScreenReaderFocus';

interface DialogRefs {
  /** For the app's view below the dialog. Web only. */
  below?: RefObject<HostInstance | null>;
  /** For the dialog's container. */
  above: RefObject<HostInstance | null>;
}

/**
 * While a dialog is open, routes Android's back button to it, so that the page below isn't popped.
 * Moves a screen reader's focus to it.
 */
export function useDialogKeys(isOpen: boolean, goBack: () => void): DialogRefs {
  const above = useRef<HostInstance>(null);
  useScreenReaderFocus(above, isOpen);
  useEffect(() => {
    if (!isOpen) return;
    // The keyboard would cover a menu.
    Keyboard.dismiss();
    const button = BackHandler.addEventListener('hardwareBackPress', () => {
      goBack();
      return true;
    });
    return () => button.remove();
  }, [isOpen, goBack]);
  return { above };
}
