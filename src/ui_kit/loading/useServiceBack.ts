import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { getState, store } from '@/core/store';

/** Milliseconds. A connection that comes sooner was on its way already, as at the app's start. */
const shortestAbsence = 2000;

const connectionCount = () => getState().apiConnectionCount;

/**
 * Acts when the service is reached again. Only on the page in view: a covered one would take from it
 * the place that they share in the store.
 */
export function useServiceBack(act: () => void): void {
  const page = useContext(NavigationContext);
  const connection = useSyncExternalStore(store.subscribe, connectionCount);
  const [since] = useState(() => Date.now());
  const connected = useEffectEvent(() => {
    if (Date.now() - since >= shortestAbsence && page?.isFocused()) act();
  });
  useEffect(() => {
    if (connection > 0) connected();
  }, [connection]);
}
