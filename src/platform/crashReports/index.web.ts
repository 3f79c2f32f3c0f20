import type { CrashReports } from './types';

/** A no-op on the web, where errors appear in the browser's console. */
export const crashReports: CrashReports = {
  start: () => {},
  routeChanged: () => {},
  identify: () => {},
  report: () => {},
  timed: (_name, component) => component,
};
