import * as Sentry from '@sentry/react-native';
import type { CrashReports } from './types';
import { withoutQueries } from './withoutQueries';

let isStarted = false;

export const crashReports: CrashReports = {
  start: ({ dsn, service, tracesSampleRate, environment }) => {
    if (!dsn) return;
    Sentry.init({
      dsn,
      tracesSampleRate,
      // By default the podcasts' hosts would get a trace id, too.
      tracePropagationTargets: [service],
      environment,
      enableAutoSessionTracking: true,
      // iOS would record each request a second time, natively, where the filter below never runs.
      enableNetworkBreadcrumbs: false,
      beforeBreadcrumb: ({ data, ...step }) => ({
        ...step,
        data: data?.url ? { ...data, ...withoutQueries({ url: data.url }) } : data,
      }),
      beforeSendSpan: withoutQueries,
    });
    isStarted = true;
  },
  routeChanged: (name, operation) => {
    if (isStarted) Sentry.startIdleNavigationSpan({ name, op: operation });
  },
  identify: (user) => {
    if (isStarted) Sentry.setUser(user);
  },
  report: (failure) => {
    if (isStarted) Sentry.captureException(failure);
  },
  timed: (name, component) => Sentry.withProfiler(component, { name }),
};
