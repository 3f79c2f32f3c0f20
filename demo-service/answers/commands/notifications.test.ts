/*
 * Checks how Dana's unread count falls as notifications are marked, and that she alone can delete
 * them. Each step builds on the one before.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dana, omar } from '../../testingClients.ts';

test('notifications are counted from the last known one on, and removed one by one', async () => {
  const list = async () =>
    (await dana.ask('get_notification_ids_list', { result_count: 3 })) as {
      notification_ids: number[];
      notifications_count: number;
    };
  const { notification_ids, notifications_count: unread } = await list();
  const [newest, second, third] = notification_ids;
  // More than two must be unread, so that marking one and then marking up to the second give
  // different counts: one less, then 0.
  assert.ok(unread > 2);
  const upTo = (item_id: unknown) => dana.ask('update_last_unread_notification_id', { item_id });
  await dana.ask('mark_all_notifications_unread_or_with_id', { item_id: newest });
  assert.equal((await list()).notifications_count, unread - 1);
  // Covers the second notification and the older ones behind it; the newest was marked separately,
  // so nothing stays unread.
  assert.deepEqual(await upTo(second), { item_id: second });
  assert.equal((await list()).notifications_count, 0);
  const { updated_podcast } = await dana.request('notifications/unread-breakdown-count');
  assert.equal(updated_podcast, 1, 'a list that was not opened keeps its news');

  const remove = { item_id: newest };
  // Omar's attempt comes first, while the notification still exists, so the refusal is about whose
  // it is.
  assert.equal((await omar.ask('delete_notification_with_id', remove)).success, false);
  await dana.ask('delete_notification_with_id', remove);
  assert.deepEqual((await list()).notification_ids.slice(0, 2), [second, third]);
});
