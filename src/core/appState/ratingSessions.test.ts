import '@/testing/phone';
import { pathsOf, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { resetStore } from '@/testing/store';
import { withFakeClock } from '@/testing/time';
import { dispatch, getState } from '../store';
import { AppActions, incrementRatingsSessionCount, resetRatingsSessionCount } from './actions';
import { handleAppStateChange } from './ratingSessions';

const sessions = () => getState().app.ratingsSessionCount;

async function awayFor(seconds: number): Promise<void> {
  handleAppStateChange('background');
  jest.setSystemTime(Date.now() + seconds * 1000);
  handleAppStateChange('active');
  await jest.advanceTimersByTimeAsync(0);
}

withFakeClock();
withSignedInUser();

test('counts a return after more than a minute, while the app may ask for a rating', async () => {
  const received = serve({ 'v2/user/has-rated': { body: { has_rated: false } } });
  await awayFor(61);
  // The server's response wasn't in the store yet when this return was evaluated.
  expect(sessions()).toBe(0);
  await awayFor(60);
  expect(sessions()).toBe(0);
  await awayFor(61);
  expect(sessions()).toBe(1);

  serve({ 'v2/user/has-rated': 'unreachable' });
  await awayFor(61);
  expect(sessions()).toBe(1);
  expect(pathsOf(received)).toHaveLength(3);
});

test('asks nothing while nobody is signed in', async () => {
  resetStore();
  const received = serve({});
  await awayFor(61);
  expect(received).toEqual([]);
});

test('the count stops at 100, where the prompt shows', () => {
  for (let count = 0; count < 101; count++) dispatch(incrementRatingsSessionCount());
  expect(sessions()).toBe(100);
  dispatch(resetRatingsSessionCount());
  expect(sessions()).toBe(0);
  dispatch({ type: AppActions.GET_IS_RATED_SUCCESS, payload: { has_rated: false } });
  expect(getState().app.doNotAskForRating).toBe(false);
});
