import type { ComponentType } from 'react';

type CrashReportsUser = { id?: number | string; username?: string };

export type CrashReports = {
  /**
   * Without a DSN nothing is ever sent. Requests to `service`, a base URL, carry a trace id, which
   * connects its own reports with the app's.
   */
  start(options: {
    dsn: string;
    service: string;
    tracesSampleRate: number;
    environment: string;
  }): void;
  routeChanged(name: string, operation: string): void;
  identify(user: CrashReportsUser | null): void;
  report(failure: unknown): void;
  /** Wraps a component in a profiler that times its mounts and updates under this name. */
  timed<Props extends object>(name: string, component: ComponentType<Props>): ComponentType<Props>;
};
