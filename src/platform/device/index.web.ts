import app from '../../../app.json';
import type { Device } from './types';

export const device: Device = {
  system: 'web',
  appVersion: app.expo.version,
  hasSoftKeys: false,
  statusBarHeight: async () => 0,
};
