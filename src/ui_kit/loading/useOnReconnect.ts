import { NavigationContext } from '@react-navigation/native';
import {
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { getState, store } from '@/core/store';

/** In milliseconds. A connection this soon after mount was already opening, as at app start. */
const minOfflineTime = 2000;

/** In milliseconds. Gives a page that reloads on focus anyway the time to clear its error first. */
const focusDelay = 100;

const connectionCount = () => getState().apiConnectionCount;

/** Runs a callback when the connection to the service is back. A covered page waits for focus. */
export function useOnReconnect(act: () => void): void {
  const page = useContext(NavigationContext);
  const connection = useSyncExternalStore(store.subscribe, connectionCount);
  const [since] = useState(() => Date.now());
  const isDue = useRef(false);
  const actIfDue = useEffectEvent(() => {
    if (!isDue.current || !page?.isFocused()) return;
    isDue.current = false;
    act();
  });
  useEffect(() => {
    isDue.current = connection > 0 && Date.now() - since >= minOfflineTime;
    actIfDue();
  }, [connection, since]);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stopListening = page?.addListener('focus', () => {
      clearTimeout(timer);
      timer = setTimeout(() => actIfDue(), focusDelay);
    });
    return () => {
      stopListening?.();
      clearTimeout(timer);
    };
  }, [page]);
}
