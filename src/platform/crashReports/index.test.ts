import * as Sentry from '@sentry/react-native';
import { crashReports } from './index';

jest.mock('@sentry/react-native', () => ({ init: jest.fn() }));

function startedWith() {
  crashReports.start({
    dsn: 'https://key@crash.example/1',
    service: 'https://api.example/',
    tracesSampleRate: 0,
    environment: '',
  });
  return jest.mocked(Sentry.init).mock.lastCall?.[0];
}

test('no breadcrumb of a request carries its query', () => {
  const options = startedWith();
  const request = { type: 'http', data: { url: 'https://api.example/o/token/?client_secret=abc' } };
  expect(options?.beforeBreadcrumb?.(request)).toEqual({
    type: 'http',
    data: { url: 'https://api.example/o/token/' },
  });
  expect(options?.enableNetworkBreadcrumbs).toBe(false);
});

test('only the service gets trace ids, not the podcasts’ hosts', () => {
  expect(startedWith()?.tracePropagationTargets).toEqual(['https://api.example/']);
});
