import { writeLine } from '../console';

function note(text: string): void {
  if (__DEV__) writeLine(`Usage: ${text}`);
}

/** A stub until the app has an analytics account: nothing leaves the device. */
export const analytics = {
  start: (_keys: { androidKey: string; iosKey: string }) => {},
  reportLocation: () => {},
  fetchRemoteConfig: () => {},
  setUserProperty: (name: string, value: string) => note(`${name} = ${value}`),
  logEvent: (name: string, params?: Record<string, unknown>) =>
    note(params ? `${name} ${JSON.stringify(params)}` : name),
};
