import { useEffect, useEffectEvent } from 'react';

const backPressed = 'sonavera-back';

/** Offers the browser's Back to the open pages. Returns whether one has handled it. */
export const offerBack = () => !window.dispatchEvent(new Event(backPressed, { cancelable: true }));

export function useBackKey(onBack: () => boolean): void {
  const handle = useEffectEvent(onBack);
  useEffect(() => {
    const onPress = (event: Event) => {
      if (handle()) event.preventDefault();
    };
    window.addEventListener(backPressed, onPress);
    return () => window.removeEventListener(backPressed, onPress);
  }, []);
}
