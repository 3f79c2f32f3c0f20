import { writeLine } from '../console';
import type { Analytics } from './types';

function note(text: string): void {
  if (__DEV__) writeLine(`Usage: ${text}`);
}

/** A stub until the app has an analytics account: nothing leaves the device. */
export const analytics: Analytics = {
  start: () => {},
  reportLocation: () => {},
  fetchRemoteConfig: () => {},
  setUserProperty: (name, value) => note(`${name} = ${value}`),
  logEvent: (name, params) => note(params ? `${name} ${JSON.stringify(params)}` : name),
};
