import type { CrashReports } from './types';

/** The browser shows failures in its own console. */
export const crashReports: CrashReports = {
  start: () => {},
  routeChanged: () => {},
  identify: () => {},
  report: () => {},
  timed: (_name, component) => component,
};
