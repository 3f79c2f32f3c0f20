import type { AppStateStatus } from 'react-native';
import { dispatch, getState } from '../store';
import { getLoggedInUserAccessToken } from '../store/session';
import { incrementRatingsSessionCount } from './actions';
import { getIsRatedForPopup } from './requests';

/** Milliseconds in the background after which a return counts as a new session. */
const absence = 60_000;

/** When the app last went to the background; null while no absence is being timed. */
let leftAt: number | null = null;

/** Counts the sessions after which the app asks for a rating. */
export function handleAppStateChange(state: AppStateStatus): void {
  if (state === 'background') leftAt = Date.now();
  if (state !== 'active') return;

  const away = leftAt === null ? 0 : Date.now() - leftAt;
  leftAt = null;
  if (!getLoggedInUserAccessToken()) return;

  dispatch(
    getIsRatedForPopup(() => {
      if (away > absence && !getState().app.doNotAskForRating) {
        dispatch(incrementRatingsSessionCount());
      }
    }),
  );
}
