import '@/testing/phone';
import '@/testing/audio';
import { act, render, screen } from '@testing-library/react-native';
import { dispatch, getState } from '@/core/store';
import { launchPlayer } from '@/player/launch';
import { simulate, sound } from '@/testing/audio';
import { serve } from '@/testing/service';
import { resetStore, signIn } from '@/testing/store';
import { AppRoot } from './AppRoot';

jest.mock('./prepare', () => ({ prepared: Promise.resolve() }));
jest.mock('./navigator/Navigator', () => ({ Navigator: () => null }));
jest.mock('@/platform/crashReports', () => ({ crashReports: { start: () => {} } }));

async function mount(): Promise<void> {
  await render(<AppRoot />);
  await act(() => jest.advanceTimersByTimeAsync(0));
}

test('playback continues and its position is saved after Android destroys the activity', async () => {
  jest.useFakeTimers();
  resetStore();
  signIn();
  serve({ 'v2/episode/my-listen-progress': { body: { played_duration: 0 } } });
  await mount();
  await dispatch(launchPlayer(1, { episode_id: 1, audio_url: 'https://audio.example/1.mp3' }));
  await simulate.arrived();
  await simulate.reached(20);

  await screen.unmount();
  await simulate.reached(50);
  expect(getState().episodePlayer.savedPosition).toMatchObject({ position: 50 });

  await mount();
  expect(sound).toMatchObject({ state: 'playing', progress: { position: 50 } });
});
