import { nativeApplicationVersion } from 'expo-application';
import { Platform, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import app from '../../../app.json';
import type { Device } from './types';

const insets = initialWindowMetrics?.insets ?? { top: 0, bottom: 0 };
const isAndroid = Platform.OS === 'android';

export const device: Device = {
  system: isAndroid ? 'android' : 'ios',
  appVersion: nativeApplicationVersion ?? app.expo.version,
  hasSoftKeys: isAndroid && insets.bottom > 0,
  statusBarHeight: async () => (isAndroid ? (StatusBar.currentHeight ?? 0) : insets.top),
};
