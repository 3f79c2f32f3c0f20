import { requireOptionalNativeModule } from 'expo';

/** Our own native module, in modules/wake-lock. Only Android needs it. */
const wakeLock = requireOptionalNativeModule<{ hold(milliseconds: number): void }>(
  'SonaveraWakeLock',
);

const longestLoading = 60_000;

/**
 * Keeps a locked phone awake until the next episode has loaded. Android itself does so only while
 * something sounds.
 */
export const stayAwake = () => wakeLock?.hold(longestLoading);
