import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

/** The list that was in front last. */
let lastInFront: object | undefined;

/**
 * Ranked lists share their places in the store, and one may be opened over another. This counts how often
 * the caller has come back to the front after another one was there, and so has to begin anew.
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
