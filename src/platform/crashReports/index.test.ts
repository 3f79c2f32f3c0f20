import * as Sentry from '@sentry/react-native';
import { crashReports } from './index';

jest.mock('@sentry/react-native', () => ({ init: jest.fn() }));

test('no breadcrumb of a request carries its query', () => {
  crashReports.start({ dsn: 'https://key@crash.example/1', tracesSampleRate: 0, environment: '' });
  const [options] = jest.mocked(Sentry.init).mock.lastCall ?? [];

  const request = { type: 'http', data: { url: 'https://api.example/o/token/?client_secret=abc' } };
  expect(options?.beforeBreadcrumb?.(request)).toEqual({
    type: 'http',
    data: { url: 'https://api.example/o/token/' },
  });
  expect(options?.enableNetworkBreadcrumbs).toBe(false);
});
