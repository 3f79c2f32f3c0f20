import '@/testing/phone';
import '@/testing/audio';
import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';
import { ModalHost } from '@/core/dialogs/ModalHost';
import { getState, store } from '@/core/store';
import { putSlice } from '@/server/caches/slices';
import { joinNetwork } from '@/testing/joined';
import { phone } from '@/testing/phone';
import { pathsOf, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { advanceTime, withFakeClock } from '@/testing/time';
import { CountBadge } from '../tabBar/CountBadge';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { TabControllerPage } from './TabControllerPage';

const mockOpened: string[] = [];

jest.mock('@/platform/links', () => ({
  links: { open: async (address: string) => void mockOpened.push(address) },
}));
jest.mock('../search/SearchTabPage', () => ({ SearchTabPage: () => null }));
jest.mock('../feed/FeedTabPage', () => ({ FeedTabPage: () => null }));

const Stack = createNativeStackNavigator();
const navigation = createNavigationContainerRef<ParamListBase>();

const unreadPath = 'v2/notifications/unread-notification-count';
const tab = (name: string) => screen.getByRole('tab', { name: new RegExp(`^${name}`) });
const press = (name: string) => fireEvent.press(tab(name));
const pressButton = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const logged = () => phone.log.filter((line) => line.startsWith('Usage: Tabs'));

async function openHome() {
  await render(
    <Provider store={store}>
      <ModalHost>
        <NavigationContainer ref={navigation}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen component={TabControllerPage} name="TabControllerPage" />
            <Stack.Screen component={HomeTabBar} name="SettingsPage" />
          </Stack.Navigator>
        </NavigationContainer>
      </ModalHost>
    </Provider>,
  );
  // Waits for the first paint.
  await advanceTime(20);
}

withFakeClock();
withSignedInUser();
beforeEach(() => {
  serve({ [unreadPath]: { body: { unread_count: '3' } } });
  mockOpened.length = 0;
});

test.each([
  [undefined, null],
  [Number.NaN, null],
  [0, null],
  [1, '1'],
  [999, '999'],
  [1000, '999+'],
])('a count of %s reads %s', async (count, text) => {
  await render(<CountBadge displayNumber={count} />);
  expect(screen.queryByText(/./)?.props.children.toString() ?? null).toBe(text);
});

test('a pressed tab is shown, with its lists and the unread count asked for anew', async () => {
  const socket = await joinNetwork();
  const received = serve({ [unreadPath]: { body: { unread_count: '3' } } });
  await openHome();
  expect(screen.getByRole('tab', { name: 'Search', selected: true })).toBeTruthy();
  expect(tab('Alerts, 3 unread')).toBeTruthy();

  await press('Library');
  expect(getState().app.homeTabIndex).toBe(1);
  expect(screen.getByRole('heading', { name: 'Library' })).toBeTruthy();
  expect(socket.commands()).toEqual([
    'get_bookmarks_id_array',
    'get_latest_episode_ids',
    'get_episodes_to_review_ids',
    'get_subscibed_podcast_ids',
    'get_continue_listening_episode_ids',
  ]);
  await advanceTime();
  expect(pathsOf(received).filter((path) => path === unreadPath)).toHaveLength(2);

  await press('Feed');
  await press('Feed');
  expect(getState().newFeed.scrollToTopOfFeedPage).toBe(true);
  expect(logged()).toEqual(['Usage: Tabs: Library', 'Usage: Tabs: Feed']);

  // The system's back button.
  await act(() => navigation.goBack());
  expect(getState().app.homeTabIndex).toBe(2);
});

test('a tab leads back from the pages that lie over the home shell', async () => {
  const socket = await joinNetwork();
  putSlice('notificationsIDCache', [12, 11]);
  await openHome();
  for (let pages = 0; pages < 2; pages++) {
    await act(() => navigation.dispatch(StackActions.push('SettingsPage')));
  }

  await press('Alerts');
  expect(navigation.getRootState()?.routes).toHaveLength(1);
  expect(screen.getByRole('heading', { name: 'Notifications' })).toBeTruthy();
  expect(getState().app.homeTabIndex).toBe(3);
  expect(getState().notificationsMetaData).toMatchObject({
    lastUnreadNotificationID: 12,
    notificationScreenOpen: true,
  });
  expect(socket.commands()).toContain('update_last_unread_notification_id');
  expect(logged()).toEqual(['Usage: Tabs: Notifications']);
});

test('a suspension is told whenever it comes, and an update above all', async () => {
  await openHome();
  await act(() => putSlice('userDeactivatedState', { user_deactivated: true }));
  await advanceTime();
  expect(screen.getByText(/^Your account has been suspended/)).toBeTruthy();

  await pressButton('Email Admin');
  const letter = '?subject=Blocked%20User%20Request%20from%207&body=user%207';
  expect(mockOpened).toEqual([`mailto:support@sonavera.example${letter}`]);

  await act(() => putSlice('apiSupportedState', { api_supported: false }));
  await advanceTime(500);
  await pressButton('Update');
  expect(mockOpened[1]).toMatch(/android$/);
  expect(screen.queryByText('Log Out')).toBeNull();
});

test.each([
  [{ notify_new_review: true }, true, true],
  [{ notify_new_review: false }, true, false],
  [{ notify_new_review: true }, false, false],
])(
  'with %j, alerts permitted: %s, push is set up: %s',
  async (settings, permitsAlerts, isSetUp) => {
    phone.permitsAlerts = permitsAlerts;
    putSlice('userProfileData', { id: 7, ...settings });
    await openHome();
    expect(phone.push !== null).toBe(isSetUp);
  },
);

test('the server hears of a permission that was given in the phone’s settings', async () => {
  const watched = jest.spyOn(AppState, 'addEventListener').mockClear();
  const received = serve({ 'register-push-device-id': {} });
  putSlice('notificationToken', { token: 'her-phone' });
  await openHome();

  await act(() => {
    for (const [, listener] of watched.mock.calls) listener('active');
  });
  await advanceTime();
  expect(pathsOf(received)).toContain('register-push-device-id');
});
