import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

/** Identifies the ranked list that was focused last. */
let lastInFront: object | undefined;

/**
 * Ranked lists share store fields, and one list's page can cover another's. Returns a key that
 * changes when the caller regains focus after another list had it, so that the caller remounts and
 * reloads.
 */
export function useReloadKey() {
  const self = useRef({});
  const [turn, setTurn] = useState(0);
  const isInFront = useIsFocused();
  const hasBeenInFront = useRef(false);

  const take = useEffectEvent(() => {
    if (hasBeenInFront.current && lastInFront !== self.current) setTurn(turn + 1);
    hasBeenInFront.current = true;
    lastInFront = self.current;
  });
  useLayoutEffect(() => {
    if (isInFront) take();
  }, [isInFront]);

  return { turn, isInFront, isOwnTurn: () => lastInFront === self.current };
}
