import { type RefObject, useEffect } from 'react';
import { BackHandler, type HostInstance, Keyboard } from 'react-native';

interface Cover {
  /** For the view of the app below the dialog, and for the one above it that holds the dialog. */
  below?: RefObject<HostInstance | null>;
  above?: RefObject<HostInstance | null>;
}

/** While a dialog is open, the system's back button is its own: it must not turn the page below. */
export function useCover(isOpen: boolean, goBack: () => void): Cover {
  useEffect(() => {
    if (!isOpen) return;
    // It would lie over a menu.
    Keyboard.dismiss();
    const button = BackHandler.addEventListener('hardwareBackPress', () => {
      goBack();
      return true;
    });
    return () => button.remove();
  }, [isOpen, goBack]);
  return {};
}
