import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

/** Not needed natively, where an off-screen page gets no focus. See the web implementation. */
export const useInert = (_isInert: boolean): RefObject<HostInstance | null> | undefined =>
  undefined;
