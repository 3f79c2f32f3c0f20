import { requireOptionalNativeModule } from 'expo';

interface Standby {
  hold(milliseconds: number): void;
  release(): void;
  /** Only on Android: iOS doesn't pause JavaScript's timers. */
  wait?(milliseconds: number): Promise<void>;
  /** Only Android sends the event. */
  addListener(event: 'headphonesGone', listener: () => void): { remove(): void };
}

/** Our own native module, in modules/standby. */
const standby = requireOptionalNativeModule<Standby>('SonaveraStandby');

/** In milliseconds. An iPhone grants about half of it. */
const longestLoading = 60_000;

/**
 * Keeps the app running on a locked phone until the next episode sounds. The system itself does so
 * only while something sounds.
 */
export const stayAwake = () => standby?.hold(longestLoading);

/** Call it as soon as the app needn't stay awake: iOS ends apps that take longer than they should. */
export const sleepAgain = () => standby?.release();

/** Resolves after this time, also in the background, where Android pauses JavaScript's timers. */
export const wait = (milliseconds: number): Promise<void> =>
  standby?.wait?.(milliseconds) ??
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });

export const onHeadphonesGone = (listener: () => void) =>
  standby?.addListener('headphonesGone', listener);
