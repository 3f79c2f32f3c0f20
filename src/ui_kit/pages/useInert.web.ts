import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';

/** For a view beside the screen: it keeps the keyboard out of it. */
export function useInert(isInert: boolean) {
  const view = useRef<HostInstance>(null);
  useEffect(() => {
    (view.current as unknown as HTMLElement).inert = isInert;
  }, [isInert]);
  return view;
}
