import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

/** Identifies the ranked list that was focused last. */
let lastFocused: object | undefined;

/**
 * Ranked lists share store fields, and one list's page can cover another's. Returns a key that
 * changes when the caller regains focus after another list had it, so that the caller remounts and
 * reloads.
 */
export function useReloadKey() {
  const self = useRef({});
  const [reloadKey, setReloadKey] = useState(0);
  const isFocused = useIsFocused();
  const hasBeenFocused = useRef(false);

  const onFocus = useEffectEvent(() => {
    if (hasBeenFocused.current && lastFocused !== self.current) setReloadKey(reloadKey + 1);
    hasBeenFocused.current = true;
    lastFocused = self.current;
  });
  useLayoutEffect(() => {
    if (isFocused) onFocus();
  }, [isFocused]);

  return { reloadKey, isFocused, isLastFocused: () => lastFocused === self.current };
}
