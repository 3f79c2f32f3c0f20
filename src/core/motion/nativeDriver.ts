import { device } from '@/platform/device';

/** For every animation: a browser animates by script alone. */
export const useNativeDriver = device.system !== 'web';
