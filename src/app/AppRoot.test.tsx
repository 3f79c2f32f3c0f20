import '@/testing/phone';
import '@/testing/audio';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { cogModalTypes, showModal } from '@/core/dialogs/ModalHost';
import { goBackPage, navigateToRootPage } from '@/core/navigation';
import { dispatch, getState } from '@/core/store';
import { appPictures } from '@/platform/appPictures';
import { crashReports } from '@/platform/crashReports';
import { splashScreen } from '@/platform/splashScreen';
import { launchPlayer } from '@/player/launch';
import { putSlice } from '@/server/caches/slices';
import { simulate, sound } from '@/testing/audio';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { advanceTime, withFakeClock } from '@/testing/time';
import { expo } from '../../app.json';
import { AppRoot } from './AppRoot';
import { openRoute } from './navigator/openRoute';

jest.mock('./prepare', () => ({ prepared: Promise.resolve() }));
jest.mock('@/screens/home/pages', () =>
  Object.fromEntries(
    ['Feed', 'Library', 'Search', 'Alerts', 'Profile'].map((tab) => [tab, () => null]),
  ),
);

withFakeClock();
withSignedInUser();

/** The milliseconds that the splash page takes to preload the images. */
const splashTime = 100;
const identify = jest.spyOn(crashReports, 'identify');
const hideSplashScreen = jest.spyOn(splashScreen, 'hide');
jest
  .spyOn(appPictures, 'load')
  .mockImplementation(() => new Promise((resolve) => setTimeout(resolve, splashTime)));

/** Renders the app as one of Android's activities. */
async function openActivity(time = 2 * splashTime) {
  const activity = await render(<AppRoot />);
  await advanceTime(time);
  return activity;
}

test('the splash page and the system show the logo in one size', async () => {
  serve({});
  const app = await openActivity(0);
  const [logo] = app.container.queryAll(({ props }) => 'source' in props);
  const splashScreen = expo.plugins.find(([name]) => name === 'expo-splash-screen')?.[1];
  // Both pictures show the same drawing, but the system's scales it to 80 %.
  expect(splashScreen).toMatchObject({
    imageWidth: StyleSheet.flatten(logo?.props.style).width / 0.8,
  });
});

test('playback continues and its position is saved after Android destroys the activity', async () => {
  serve({ 'v2/episode/my-listen-progress': { body: { played_duration: 0 } } });
  await openActivity();
  await act(() =>
    dispatch(launchPlayer(1, { episode_id: 1, audio_url: 'https://audio.example/1.mp3' })),
  );
  await simulate.arrived();
  await simulate.reached(20);

  await screen.unmount();
  await simulate.reached(50);
  expect(getState().episodePlayer.savedPositions[0]).toMatchObject({ position: 50 });

  await openActivity();
  expect(sound).toMatchObject({ state: 'playing', progress: { position: 50 } });
});

// Android recreates its activity after a change of the display size, for example, and the new one
// starts before the old one has stopped.
test.each([
  ['starts', splashTime / 2],
  ['is open', 2 * splashTime],
])('the app keeps working when its activity is recreated while it %s', async (_, time) => {
  serve({});
  const old = await openActivity(time);
  await act(() => putSlice('userDeactivatedState', { user_deactivated: true }));
  await advanceTime();

  const activity = await openActivity(time);
  await old.unmount();
  await advanceTime(splashTime);
  expect(activity.getByText(/^Your account has been suspended/)).toBeTruthy();
  expect(identify.mock.lastCall?.[0]).toMatchObject({ id: 7 });

  await act(() => showModal(cogModalTypes.cogMenu, {}));
  await advanceTime(500);
  expect(activity.getByText('Empty Menu')).toBeTruthy();

  await act(() => navigateToRootPage('Onboarding', 'IntroductionPage', {}, true));
  expect(activity.queryByTestId('home-tabs', { includeHiddenElements: true })).toBeNull();
});

test('a recreated activity shows the open tab and page, and no splash screen', async () => {
  serve({});
  const old = await openActivity();
  await fireEvent.press(old.getByRole('tab', { name: 'Library' }));
  await act(() => openRoute('DefaultPagePage'));

  hideSplashScreen.mockClear();
  const activity = await openActivity();
  expect(hideSplashScreen).toHaveBeenCalledTimes(1);
  await old.unmount();
  await advanceTime(splashTime);
  expect(activity.getByTestId('page-DefaultPagePage')).toBeTruthy();
  await act(() => goBackPage(1));
  expect(activity.getByTestId('page-Library')).toBeTruthy();
});

// React Native Screens takes an unset value for a yes on iOS 26.
test('a page goes back only by a swipe from its edge', async () => {
  serve({});
  const app = await openActivity();
  await act(() => openRoute('DefaultPagePage'));
  const stacks = app.container.queryAll(({ type }) => type === 'RNSScreenStack');
  const pages = stacks.flatMap(({ children }) => children);
  const swipes = pages.map((page) => typeof page === 'object' && page.props.fullScreenSwipeEnabled);
  expect(swipes).toEqual(['false', 'false', 'false']);
});
