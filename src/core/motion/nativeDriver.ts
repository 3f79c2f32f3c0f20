import { device } from '@/platform/device';

/** The `useNativeDriver` option for every animation: the web has no native driver. */
export const useNativeDriver = device.system !== 'web';
