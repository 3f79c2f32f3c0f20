import app from '../../../app.json';
import type { Device } from './types';

const { hostname, origin } = window.location;
// In development Metro serves the app, and `npm start` the service.
const service = __DEV__ ? `http://${hostname}:8080` : origin;

export const device: Device = {
  system: 'web',
  appVersion: app.expo.version,
  servedFrom: `${service}/`,
  statusBarHeight: async () => 0,
};
