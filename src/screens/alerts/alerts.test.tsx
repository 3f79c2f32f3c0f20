import '@/testing/phone';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { store } from '@/core/store';
import { delayResponses, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { useNotifications } from './useNotifications';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);

withSignedInUser();

test('a notification that arrives while its list is open is shown, without a spinner', async () => {
  const today = [{ notification_id: 1 }];
  const path = 'notifications/v3-return-all-notifications';
  serve({ [`v2/${path}`]: () => ({ body: { today } }) });
  const { result } = await renderHook(() => useNotifications('main'), { wrapper });
  const shownIDs = () => result.current.sections.today?.map((entry) => entry.notification_id);
  await waitFor(() => expect([result.current.state, shownIDs()]).toEqual(['ready', [1]]));

  today.unshift({ notification_id: 2 });
  const respond = delayResponses(path);
  await act(() => putSlices({ notificationsIDCache: [2] }));
  expect(result.current.state).toBe('ready');
  respond();
  await waitFor(() => expect(shownIDs()).toEqual([2, 1]));
});
