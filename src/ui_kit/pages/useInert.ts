import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

/** For a view beside the screen. A phone keeps out of it by itself. */
export const useInert = (_isInert: boolean): RefObject<HostInstance | null> | undefined =>
  undefined;
