import { type RefObject, useEffect } from 'react';
import { BackHandler, type HostInstance, Keyboard } from 'react-native';

interface DialogRefs {
  /** Refs for the app's view below the dialog and for the dialog's container. Web only. */
  below?: RefObject<HostInstance | null>;
  above?: RefObject<HostInstance | null>;
}

/**
 * While a dialog is open, routes Android's back button to it, so that the page below isn't popped.
 */
export function useDialogKeys(isOpen: boolean, goBack: () => void): DialogRefs {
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
  return {};
}
