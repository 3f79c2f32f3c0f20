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

let statusBarHeight = 0;

export async function setStatusBarHeight(): Promise<void> {
  if (platformIsIOS()) statusBarHeight = await device.statusBarHeight();
}

// Not used by the app yet.

/** Zero except on iOS, where the app extends under the status bar. */
export const getStatusBarHeight = (): number => (platformIsIOS() ? statusBarHeight : 0);
