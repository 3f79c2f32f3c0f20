import app from '../../../app.json';
import type { Device } from './types';

export const device: Device = {
  system: 'web',
  appVersion: app.expo.version,
  servedFrom: `${window.location.origin}/`,
  statusBarHeight: async () => 0,
};
