import '@/testing/audio';
import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { getState } from '@/core/store';
import { openEmptyHome, shownRoutes } from '@/testing/emptyHome';
import { serve } from '@/testing/service';
import { resetStore, signIn } from '@/testing/store';

const mockListeners = new Map<string, (event: object) => void>();

function mockNotification(identifier: string) {
  return { request: { identifier, trigger: null, content: { data: {} } } };
}

// Simulates a cold start from a press on a notification.
jest.mock('expo-notifications', () => {
  const on = (name: string) => (listener: () => void) => {
    mockListeners.set(name, listener);
    return { remove: () => mockListeners.delete(name) };
  };
  return {
    setNotificationHandler: () => {},
    getPermissionsAsync: async () => ({ granted: false }),
    getLastNotificationResponse: () => ({ notification: mockNotification('opening') }),
    addNotificationReceivedListener: on('arrival'),
    addNotificationResponseReceivedListener: on('press'),
  };
});

const press = (identifier: string) =>
  act(() => mockListeners.get('press')?.({ notification: mockNotification(identifier) }));

test('a pressed notification opens the Alerts tab, at a cold start too, once', async () => {
  // An animation releases its views in a microtask.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
  Object.assign(AppState, { currentState: 'active' });
  resetStore();
  signIn();
  serve({});
  await openEmptyHome();
  expect(shownRoutes()).toEqual(['Alerts']);
  expect(getState().app.homeTabIndex).toBe(3);

  // Remounts, as after signing out and in again.
  await screen.unmount();
  await openEmptyHome('SettingsPage');
  await press('opening');
  await act(() => mockListeners.get('arrival')?.(mockNotification('later')));
  expect(shownRoutes()).toEqual(['Search', 'SettingsPage']);

  await press('later');
  expect(shownRoutes()).toEqual(['Alerts']);
});
