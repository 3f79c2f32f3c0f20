/*
 * Checks follows, follow requests, blocks, suggestions, people search and reports by sending
 * commands as several people and comparing the replies. Some tests also check what the other side
 * hears without asking. Dana and Omar come from the shared clients, while Priya is connected anew
 * before each test. The relation between two people is read from the profile that the asking
 * client receives, so it shows what that client sees.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { type Client, dana, omar, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

let priya: Client;
beforeEach(async () => {
  priya = await service.connect('priya');
});

/**
 * Gives undefined when the answer holds no profile for the id. The blocking test relies on this to
 * tell "cannot be seen" from "not_following".
 */
const relationTo = async (client: Client, id: number) => {
  const { user_profiles } = await client.ask('get_user_profiles_for_ids', { id_array: [id] });
  const [profile] = user_profiles as { follow_data: { following_status: string } }[];
  return profile?.follow_data.following_status;
};
/**
 * Takes two steps, as the list command answers with ids and the records are fetched by id. Without
 * any notification the second request carries an empty list, and the result is undefined.
 */
const newestNotification = async (client: Client) => {
  const list = await client.ask('get_notification_ids_list', { result_count: 1 });
  const { notifications } = await client.ask('get_notifications_for_ids', {
    id_array: list.notification_ids,
  });
  return (notifications as { sender_data: { id: number } }[])[0];
};

test('following tells the other, and ends without a trace', async () => {
  // The reply to an unfollow carries the caller's own follow counts, so this call serves to read
  // Omar's follower count before Dana follows him.
  const { follower_count: before } = await omar.ask('unfollow_user_with_id', { user_id: 0 });
  // Dana follows Lena already but not Omar, so one command fills both the "new" and the "existing"
  // list.
  const followed = await dana.ask('follow_users_with_ids', { id_array: [known.omar, known.lena] });
  assert.deepEqual(followed.new_following_user_ids, [known.omar]);
  assert.deepEqual(followed.existing_following_user_ids, [known.lena]);
  assert.equal(await relationTo(dana, known.omar), 'following');
  // Omar hears this without asking, and the count already includes Dana.
  assert.partialDeepStrictEqual(await omar.heard(), [
    { message_id: 26, notification_type: 'follow_alert', follower_count: Number(before) + 1 },
  ]);
  assert.equal((await newestNotification(omar))?.sender_data.id, known.dana);

  const left = await dana.ask('unfollow_user_with_id', { user_id: known.omar });
  assert.equal(left.following_count, Number(followed.following_count) - 1);
  // The reply also tells whether the other person follows the caller. Omar does, and Dana's
  // unfollowing leaves that direction alone.
  assert.equal(left.is_follower, true);
  // The notification goes away with the follow that caused it. Undefined also means that Omar has
  // no other notification here.
  assert.equal(await newestNotification(omar), undefined);
  assert.partialDeepStrictEqual(await omar.heard(), [
    { notification_type: 'follow_count_update', follower_count: before },
  ]);
});

test('a private person decides who follows, and who sees whom they know', async () => {
  // Kept as a function because the same request is sent twice: the first must count as new and the
  // second as existing.
  const follow = () => dana.ask('follow_users_with_ids', { id_array: [known.priya] });
  const followers = async () => {
    const fields = { get_followers: true, user_id: known.priya, result_count: 100 };
    return (await dana.ask('get_follow_profile_ids', fields)).follow_ids as number[];
  };
  assert.deepEqual((await follow()).new_notifying_user_ids, [known.priya]);
  assert.deepEqual((await follow()).existing_notifying_user_ids, [known.priya]);
  assert.equal(await relationTo(dana, known.priya), 'pending');
  // A pending request opens nothing yet. The command still succeeds, but with an empty list.
  assert.deepEqual(await followers(), []);

  // With room for one id, this also checks that Dana's fresh request comes first in the list.
  const requests = await priya.ask('get_follow_request_user_ids_list', { result_count: 1 });
  assert.partialDeepStrictEqual(requests, { message_id: 24, user_ids: [known.dana] });
  await priya.ask('accept_reject_user_follow', { user_id: known.dana, accepted: true });
  assert.equal(await relationTo(dana, known.priya), 'following');
  assert.equal((await followers())[0], known.dana);
  const again = { user_id: known.dana, accepted: true };
  // The first answer uses up the request, so accepting it once more finds nothing to answer.
  assert.equal((await priya.ask('accept_reject_user_follow', again)).success, false);
});

test('a request doesn’t stand in the way once its receiver is public', async () => {
  const follow = () => dana.ask('follow_users_with_ids', { id_array: [known.priya] });
  await follow();
  // Turning approval off makes Priya public. Dana's request from before is still open at this
  // point, and the next follow has to replace it instead of reporting "pending" again.
  await priya.ask('update_user_profile', { data: { approve_followers: false } });
  await follow();
  assert.equal(await relationTo(dana, known.priya), 'following');
  // The old request must be gone too, or Priya would be asked about somebody who follows her
  // already.
  const { user_ids } = await priya.ask('get_follow_request_user_ids_list');
  assert.ok(!(user_ids as number[]).includes(known.dana));
});

test('who is blocked is gone for both, until unblocked', async () => {
  const ofOmar = { feed_type: 'friend', user_id: known.omar, result_count: 1 };
  // The post id is fetched before the block, so that the checks below can ask for a post whose id
  // Dana already knows.
  const { feed_ids } = await dana.ask('get_feed_ids', ofOmar);
  const seen = async () =>
    (await dana.ask('get_feed_items_for_ids', { id_array: feed_ids })).feed_items as unknown[];
  assert.equal((await seen()).length, 1);

  await omar.ask('block_user_with_user_id', { user_id: known.dana });
  // Omar still gets Dana's profile, for his list of blocked users.
  assert.equal(await relationTo(omar, known.dana), 'not_following');
  // Dana gets no profile at all, whereas Omar still gets hers. The block works differently in the
  // two directions.
  assert.equal(await relationTo(dana, known.omar), undefined);
  assert.deepEqual(await seen(), []);
  // These commands are refused as a whole, which the reply shows by message_id 0. The lookups by
  // id above just leave out what Dana can't see. The command name is passed to the assertion to
  // tell which round failed.
  for (const [command, fields] of [
    ['get_feed_ids', ofOmar],
    ['follow_users_with_ids', { id_array: [known.omar] }],
    ['get_user_profile_info', { user_id: known.omar }],
  ] as const) {
    assert.equal((await dana.ask(command, fields)).message_id, 0, command);
  }
  assert.deepEqual((await omar.ask('get_blocked_user_ids', {})).block_user_ids, [known.dana]);
  // Unblocking makes the two visible to each other again but doesn't bring back the follow that
  // the block ended.
  await omar.ask('unblock_user_with_user_id', { user_id: known.dana });
  // Omar followed Dana before.
  assert.equal(await relationTo(omar, known.dana), 'not_following');
});

test('suggests people until they are followed or waved away', async () => {
  const commands = [
    'get_promoted_user_ids',
    'get_people_following_you',
    'get_fof_user_ids',
    'get_friends_of_sonavera_team',
  ];
  // The rounds build on each other: people followed or waved away for one command stay so for the
  // next, so each list must still offer at least two people when its turn comes.
  for (const command of commands) {
    const suggested = async () => (await dana.ask(command)).user_ids as number[];
    // The defaults of 0 turn a list with fewer than two people into a failure of the next
    // assertion, instead of sending undefined as an id.
    const [first = 0, second = 0, ...others] = await suggested();
    assert.ok(second > 0, command);
    await dana.ask('follow_users_with_ids', { id_array: [first] });
    await dana.ask('remove_suggested_user_with_user_id', { user_id: second });
    const left = await suggested();
    assert.ok(![first, second].some((id) => left.includes(id)), command);
    // The list may grow as well as shrink, since following the first person can bring in friends
    // of theirs. Only the rest of the old list sets the lower bound.
    assert.ok(left.length >= others.length, command);
  }
});

test('finds people by their name and out of address books', async () => {
  const search = (search_term: string) => ({
    command: 'search_user_with_username_or_email',
    search_term,
  });
  const match = (emails_array: string[], phone_array: string[]) => ({
    command: 'get_user_ids_for_email_and_phone',
    emails_array,
    phone_array,
  });
  // Each case pairs a command with the exact ids expected. A name or a full email address matches
  // regardless of case, but the domain alone finds nobody, nor does a suspended person's name.
  // Address book entries may have spaces around them, and a phone number may lack its country
  // code. In the last phone case, four entries, among them a short number and an empty string,
  // yield Lena alone.
  const cases: [{ command: string }, number[]][] = [
    [search('omar rey'), [known.omar]],
    [search('Lena@Sonavera.example'), [known.lena]],
    [search('@sonavera.example'), []],
    [search('sam suspended'), []],
    [match([' Omar@Sonavera.example '], ['2125550103']), [known.omar, known.priya]],
    [match([], ['0012125550104', '12125550101', '5550102', '']), [known.lena]],
    [match([], []), []],
  ];
  for (const [{ command, ...fields }, ids] of cases) {
    assert.deepEqual((await dana.ask(command, fields)).user_ids, ids, JSON.stringify(fields));
  }
});

test('reports only what is there', async () => {
  const report = async (item_type: string, item_id: number) =>
    (await dana.ask('report_content_with_id_and_type', { item_id, item_type, comment: 'Spam' }))
      .success;
  // The two refusals below have different causes: no post has the id 1, while "show" isn't a type
  // that can be reported at all.
  assert.equal(await report('user', known.omar), true);
  assert.equal(await report('review', 1), false);
  assert.equal(await report('show', 1), false);
});
