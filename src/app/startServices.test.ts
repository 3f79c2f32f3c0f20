import '@/testing/phone';
import { getState } from '@/core/store';
import { phone, resetPhone } from '@/testing/phone';
import { resetStore } from '@/testing/store';
import { startServices } from './startServices';

beforeEach(() => {
  jest.useFakeTimers();
  resetPhone();
  resetStore();
});

test('knows whether the device is connected, and since when it was not', () => {
  startServices();
  const report = (isConnected: boolean | null) => {
    for (const listener of phone.networkListeners) listener({ type: 'wifi', isConnected });
  };
  report(true);
  report(null);
  expect(getState().app).toMatchObject({ userInternetStatus: true, userOfflineDateStamp: null });

  report(false);
  const { userOfflineDateStamp } = getState().app;
  expect(userOfflineDateStamp).toEqual(expect.any(String));
  jest.setSystemTime(Date.now() + 60_000);
  report(false);
  expect(getState().app).toMatchObject({ userInternetStatus: false, userOfflineDateStamp });

  report(true);
  expect(getState().app).toMatchObject({ userInternetStatus: true, userOfflineDateStamp });
});
