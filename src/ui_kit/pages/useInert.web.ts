import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';

/** Returns a ref for an off-screen view, which keeps keyboard focus out of it while `isInert`. */
export function useInert(isInert: boolean) {
  const view = useRef<HostInstance>(null);
  useEffect(() => {
    (view.current as unknown as HTMLElement).inert = isInert;
  }, [isInert]);
  return view;
}
