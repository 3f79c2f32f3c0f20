import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { logOutAndGotoLoginScreen } from '@/server/signOut';
import { setFeedItemPrivacy } from '@/state/feed/FeedActionCreators';
import { changeGroupVisibility } from '@/state/groups/GroupsActionCreators';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices, resetStore, signIn } from '@/testing/store';
import { resendProtections } from './resendProtections';

withSignedInUser();

const privacyPath = 'v2/feed/set-feed-item-privacy';
const groupPath = 'v2/groups/change-group-visibility';

test('what was hidden just before the app was closed is sent after the restart, once', async () => {
  serve({ [privacyPath]: 'silent', [groupPath]: 'silent' });
  dispatch(setFeedItemPrivacy(12, true));
  dispatch(setFeedItemPrivacy(13, true));
  dispatch(setFeedItemPrivacy(13, false));
  dispatch(changeGroupVisibility({ group_id: 6, is_private: true }));
  const unsentProtections = structuredClone(getState().unsentProtections);
  await new Promise(setImmediate);

  resetStore();
  signIn();
  putSlices({ unsentProtections });
  const received = serve({ [privacyPath]: {}, [groupPath]: {} });
  resendProtections();
  await new Promise((resolve) => setTimeout(resolve, 50));
  resendProtections();
  expect(received.map(({ body }) => JSON.parse(String(body)))).toEqual([
    { feed_item_id: 12, is_private: true },
    { group_id: 6, is_private: true },
  ]);
});

test('a sign-out that comes too early says so', async () => {
  jest.useFakeTimers();
  serve({ [privacyPath]: 'silent' });
  dispatch(setFeedItemPrivacy(12, true));
  const signOut = logOutAndGotoLoginScreen();
  await jest.advanceTimersByTimeAsync(10_000);
  await signOut;
  expect(phone.alerts).toEqual([
    'Something that you made private could not be saved before you logged out. Please check it when you log in again.',
  ]);
  expect(getState().unsentProtections).toEqual([]);
  jest.useRealTimers();
});
