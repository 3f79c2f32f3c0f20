import { Dimensions } from 'react-native';
import { device } from '@/platform/device';

export const platformIsIOS = (): boolean => device.system === 'ios';

export const getPercentageWidth = (percent: number): number =>
  (Dimensions.get('window').width * percent) / 100;

export const getPercentageHeight = (percent: number): number =>
  (Dimensions.get('window').height * percent) / 100;

/** Scales a font size with the window's width, relative to a design size of 18. */
export function getAdjustedFontSize(size: number): number {
  const adjusted = (size / 18) * ((16 / 9) * getPercentageWidth(2.6));
  return Math.round(adjusted * 10_000) / 10_000;
}

// Not used by the app yet.

let statusBarHeight = 0;

/** Asks the system for the height that `getStatusBarHeight` returns. */
export async function setStatusBarHeight(): Promise<void> {
  if (platformIsIOS()) statusBarHeight = await device.statusBarHeight();
}

/** Zero except on iOS, where the app extends under the status bar. */
export const getStatusBarHeight = (): number => (platformIsIOS() ? statusBarHeight : 0);
