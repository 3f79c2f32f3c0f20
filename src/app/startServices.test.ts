import '@/testing/phone';
import { getState } from '@/core/store';
import { phone, resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { startServices } from './startServices';

beforeEach(() => {
  resetPhone();
  resetStore();
});

test('a player that was open when the app ended comes back silent', () => {
  startServices()();
  expect(getState().episodePlayer.keepPlayerPaused).toBe(false);

  const { episodePlayer } = getState();
  const playerControlState = { ...episodePlayer.playerControlState, isPlayerOpen: true };
  putSlices({ episodePlayer: { ...episodePlayer, playerControlState } });
  startServices()();
  expect(getState().episodePlayer.keepPlayerPaused).toBe(true);
});

test('notes when the connection was first lost', () => {
  startServices();
  const report = (isConnected: boolean | null) =>
    phone.networkListener?.({ type: 'wifi', isConnected });
  report(true);
  report(null);
  expect(getState().app).toMatchObject({ userInternetStatus: true, userOfflineDateStamp: null });

  report(false);
  const { userOfflineDateStamp } = getState().app;
  expect(userOfflineDateStamp).toEqual(expect.any(String));
  jest.useFakeTimers({ now: Date.now() + 60_000 });
  report(false);
  jest.useRealTimers();
  expect(getState().app).toMatchObject({ userInternetStatus: false, userOfflineDateStamp });
});
