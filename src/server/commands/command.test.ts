import '@/testing/phone';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { resetStore } from '@/testing/store';
import { disconnectWebsocket } from '../socket/connection';
import { getFeedItemIDs } from './feed';
import {
  getNotificationIDsList,
  markAllNotificationsUnreadOrWithID,
  resetBadgeCount,
  updateLastUnreadNotificationID,
} from './notifications';
import { updatePlaylist } from './playlists';
import { createRecommendationForItemType } from './recommendations';

beforeEach(() => {
  resetPhone();
  resetStore();
});

test.each([
  [
    { notification_ids: [3, null, '4'], last_page: false },
    { ok: true, body: { notification_ids: [3, 4], last_page: false } },
    [3, 4],
  ],
  [
    { notification_ids: [], last_page: null },
    { ok: true, body: { notification_ids: [], last_page: true } },
    [],
  ],
  [{ notification_ids: {} }, { ok: false }, []],
])(
  'the answer %j is read before the store or the caller gets it',
  async (answer, outcome, stored) => {
    const socket = await joinNetwork();
    const asked = getNotificationIDsList.ask();
    socket.answer('get_notification_ids_list', { message_id: 21, ...answer });
    expect(await asked).toMatchObject(outcome);
    expect(getState().notificationsIDCache).toEqual(stored);
  },
);

test('an awaited command fails when no response can arrive any more', async () => {
  await joinNetwork();
  const asked = resetBadgeCount.ask();
  disconnectWebsocket();
  expect(await asked).toEqual({ ok: false });
});

test('some commands send a request id even without a callback', async () => {
  const socket = await joinNetwork();
  getFeedItemIDs('own');
  createRecommendationForItemType(1, 'episode', [2], '');
  markAllNotificationsUnreadOrWithID();
  updateLastUnreadNotificationID(3);
  updatePlaylist(5, 'Runs', null, null);
  resetBadgeCount();
  const unanswered = socket.sent.filter(({ request_id }) => request_id === undefined);
  expect(unanswered).toEqual([{ command: 'reset_badge_count' }]);
});
