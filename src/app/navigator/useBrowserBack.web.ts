import { CommonActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { canGoBack, topLevel } from '@/core/navigation';
import { offerBack } from '@/core/navigation/useBackKey.web';

/**
 * Lets the browser's Back close what is on top, like Android's back button. Otherwise it would leave the
 * app, and the sound would stop. So the app is at a spare history entry, and returns to it after each Back.
 */
export function useBrowserBack(): void {
  useEffect(() => {
    const addSpare = () => {
      if (!history.state?.isSpare) history.pushState({ isSpare: true }, '');
    };
    const onTravel = ({ state }: PopStateEvent) => {
      if (state?.isSpare) return;
      if (closeTop()) history.forward();
      else history.back();
    };
    // Browsers pass over an entry that was added without a press.
    window.addEventListener('click', addSpare, true);
    window.addEventListener('popstate', onTravel);
    return () => {
      window.removeEventListener('click', addSpare, true);
      window.removeEventListener('popstate', onTravel);
    };
  }, []);
}

/** Closes the player, sheet or dialog on top, or else the page. Returns whether there was any. */
function closeTop(): boolean {
  // An alert is a native dialog, which closes only on a real Escape.
  const alert = document.querySelector('dialog');
  if (alert) {
    alert.dispatchEvent(new Event('cancel'));
    return true;
  }

  const covers = [...document.querySelectorAll('[role=dialog], [role=alertdialog]')];
  if (covers.some((view) => view.checkVisibility({ visibilityProperty: true }))) {
    for (const type of ['keydown', 'keyup']) {
      document.body.dispatchEvent(new KeyboardEvent(type, { key: 'Escape', bubbles: true }));
    }
    return true;
  }
  if (offerBack()) return true;
  const hasPage = canGoBack();
  if (hasPage) topLevel.dispatch(CommonActions.goBack());
  return hasPage;
}
