import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Client, dana, omar, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

type Entry = { notification_id: number; sender_id: number; created_date: string };
type Sections = Record<'today' | 'this_week' | 'older', Entry[]>;

const sectionsOf = (client: Client, screen: string) =>
  client.request<Sections>(`notifications/v3-return-all-notifications?limit=20&screen=${screen}`);
const breakdown = () => dana.request('notifications/unread-breakdown-count');

test('lists notifications by screen and age, newest first, as many as asked for', async () => {
  const now = Date.now();
  // The service sends times in UTC, but its days are the computer's.
  const momentOf = ({ created_date }: Entry) => Date.parse(`${created_date}Z`);
  const isToday = (entry: Entry) =>
    new Date(momentOf(entry)).toDateString() === new Date(now).toDateString();
  const days = (entry: Entry) => (now - momentOf(entry)) / 86_400_000;
  for (const screen of ['main', 'group', 'new_episodes']) {
    const { today, this_week, older } = await sectionsOf(dana, screen);
    const dates = [...today, ...this_week, ...older].map(({ created_date }) => created_date);
    assert.equal(dates.length, 20, screen);
    assert.deepEqual(dates, dates.toSorted().reverse(), screen);
    assert.ok(today.every(isToday) && !this_week.some(isToday), screen);
    assert.ok(
      this_week.every((entry) => days(entry) < 7),
      screen,
    );
    assert.ok(
      older.every((entry) => days(entry) > 6),
      screen,
    );
  }
});

test('only you delete your notifications', async () => {
  const alterFollow = (follow: boolean) =>
    omar.request('user/alter-follow-user', { user_profile_id: known.dana, follow });
  await alterFollow(false);
  const earlier = await sectionsOf(dana, 'main');
  await alterFollow(true);
  const [newest] = (await sectionsOf(dana, 'main')).today;
  assert.equal(newest?.sender_id, known.omar);
  const path = `notifications/delete-notification?notificationId=${newest?.notification_id}`;
  assert.ok((await omar.request(path)).detail);
  await dana.request(path);
  assert.deepEqual(await sectionsOf(dana, 'main'), earlier);
});

test('what was read counts no more, over the websocket either', async () => {
  const unread = async () => {
    const { unread_count } = await dana.request('notifications/unread-notification-count');
    const list = await dana.ask('get_notification_ids_list', { result_count: 1 });
    assert.equal(list.notifications_count, unread_count);
    return Number(unread_count);
  };
  const earlier = await unread();
  const { updated_podcast, group_join_request } = await breakdown();
  assert.ok(Number(updated_podcast) > 0 && Number(group_join_request) > 0);
  await dana.request('notifications/set-notifications-read?screen=new_episodes');
  assert.equal(await unread(), earlier - Number(updated_podcast));
  await dana.request('notifications/set-notifications-read?screen=group');
  assert.partialDeepStrictEqual(await breakdown(), {
    updated_podcast: 0,
    updated_podcast_unread: false,
    group_notifications: 0,
    group_join_request,
    group_join_request_unread: false,
  });
});

test('friends hear once that somebody has joined', async () => {
  const announce = () =>
    omar.request('notifications/notify-others-user-i-joined-sonavera', [known.dana, known.omar]);
  await announce();
  await announce();
  assert.partialDeepStrictEqual(await dana.heard(), [{ notification_type: 'friend_join' }]);
  assert.deepEqual(await omar.heard(), []);
});

test('who asks to join a private group waits for its admins', async () => {
  type Waiting = { group_name: string; pending_members: { user_id: number }[] }[];
  const waiting = async () => {
    const groups = await dana.request<Waiting>('notifications/pending-group-members');
    return groups.flatMap(({ pending_members }) => pending_members.map(({ user_id }) => user_id));
  };
  const earlier = await waiting();
  const [nightListeners, slowRadioSociety] = [301, 303];
  await omar.request('groups/join-multiple-groups', {
    group_ids: [nightListeners, slowRadioSociety],
  });
  assert.deepEqual(await waiting(), [...earlier, known.omar]);
  assert.deepEqual(
    (await dana.heard()).map(({ notification_type }) => notification_type),
    ['group_join', 'group_join_request'],
  );
  const details = await service.get(`v2/groups/simplified-details?groupId=${nightListeners}`);
  assert.partialDeepStrictEqual(await details.json(), {
    name: 'Night Listeners',
    member_count: 42,
  });

  const accept = async (client: Client) => {
    const request = { group_id: slowRadioSociety, user_id: known.omar, accept_request: true };
    const { detail } = await client.request('groups/accept-or-reject-join-request', request);
    return detail === undefined;
  };
  assert.equal(await accept(omar), false);
  assert.equal(await accept(dana), true);
  assert.equal(await accept(dana), false);
  assert.deepEqual(await waiting(), earlier);
  const feed = { feed_type: 'group', group_id: slowRadioSociety };
  assert.equal((await omar.ask('get_feed_ids', feed)).message_id, 2);
});
