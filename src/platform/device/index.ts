import { nativeApplicationVersion } from 'expo-application';
import { Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import app from '../../../app.json';
import type { Device } from './types';

export const device: Device = {
  system: Platform.OS === 'android' ? 'android' : 'ios',
  appVersion: nativeApplicationVersion ?? app.expo.version,
  statusBarHeight: async () => initialWindowMetrics?.insets.top ?? 0,
};
