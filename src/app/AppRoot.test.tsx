import '@/testing/phone';
import '@/testing/audio';
import { act, render, screen } from '@testing-library/react-native';
import { cogModalTypes, showModal } from '@/core/dialogs/ModalHost';
import { navigateToRootPage } from '@/core/navigation';
import { dispatch, getState } from '@/core/store';
import { appPictures } from '@/platform/appPictures';
import { crashReports } from '@/platform/crashReports';
import { launchPlayer } from '@/player/launch';
import { DataCacheActions } from '@/server/caches/DataCacheActions';
import { simulate, sound } from '@/testing/audio';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { advanceTime, withFakeClock } from '@/testing/time';
import { AppRoot } from './AppRoot';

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
jest
  .spyOn(appPictures, 'load')
  .mockImplementation(() => new Promise((resolve) => setTimeout(resolve, splashTime)));

/** Renders the app as one of Android's activities. */
async function openActivity(time = 2 * splashTime) {
  const activity = await render(<AppRoot />);
  await advanceTime(time);
  return activity;
}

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
  expect(getState().episodePlayer.savedPosition).toMatchObject({ position: 50 });

  await openActivity();
  expect(sound).toMatchObject({ state: 'playing', progress: { position: 50 } });
});

// Android recreates the activity: the new one starts before the old one has stopped.
test.each([
  ['still starts', splashTime / 2],
  ['has started', 2 * splashTime],
])('an activity that %s keeps working when the old one stops', async (_, time) => {
  serve({});
  const old = await openActivity();
  await act(() =>
    dispatch(DataCacheActions.userDeactivatedStateUpdated({ user_deactivated: true })),
  );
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
