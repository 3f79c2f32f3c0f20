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

/** Milliseconds. A connection that comes sooner was on its way already, as at the app's start. */
const shortestAbsence = 2000;

/** Milliseconds. A page that loads anyway on coming into view has put its failure away by then. */
const headStart = 100;

const connectionCount = () => getState().apiConnectionCount;

/** Acts when the service is reached again. A covered page waits until it is in view. */
export function useServiceBack(act: () => void): void {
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
    isDue.current = connection > 0 && Date.now() - since >= shortestAbsence;
    actIfDue();
  }, [connection, since]);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stopListening = page?.addListener('focus', () => {
      clearTimeout(timer);
      timer = setTimeout(() => actIfDue(), headStart);
    });
    return () => {
      stopListening?.();
      clearTimeout(timer);
    };
  }, [page]);
}
