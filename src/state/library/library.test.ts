import '@/testing/phone';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { dispatch, getState } from '@/core/store';
import { showFailure } from '@/core/toast';
import {
  getFeedItemsForIDs,
  getPodcastEpisodesForIDs,
  getPodcastsForIDs,
} from '@/server/caches/fetchers';
import { getBookmarks } from '@/server/commands/idLists';
import { joinNetwork } from '@/testing/joined';
import { phone } from '@/testing/phone';
import { delayResponses, refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { addRemoveBookmarkWithItemID, setBookmarkOverREST } from './bookmarks';
import { addRemoveSubscriptionWithPodcastID, subscribeToPodcast } from './subscriptions';
import { watchLibrary } from './watchLibrary';

jest.mock('@/core/toast');
withSignedInUser();
watchLibrary();

const episode = { type: 'episode', id: 1 } as const;
const toggle = 'add_remove_bookmark_with_item_id';
const marked = () =>
  Object.entries(getState().library.marks).flatMap(([key, isSet]) => (isSet ? key : []));
const load = (withAuth = true) =>
  dispatch(sendServerRequestUtility({ path: 'anything', withAuth }));
const nextTurn = () => new Promise((resolve) => setTimeout(resolve));

test('marks are learnt from the responses of both protocols, but not from anonymous ones', async () => {
  const socket = await joinNetwork();
  const first_episode = { episode_id: 1, podcast_id: 9, is_bookmarked: true };
  const show = { podcast_id: 2, is_bookmarked: false, is_subscribed: true, first_episode };
  const list = { playlist_id: 3, episode_id: 9, is_bookmarked: true };
  serve({ 'v2/anything': { body: [{ linked_entity_data: show }, list] } });
  await load(false);
  expect(marked()).toEqual([]);
  await load();
  expect(marked()).toEqual(['subscription 2', 'episode 1', 'playlist 3']);

  getPodcastsForIDs([2]);
  socket.answer('get_podcasts_for_ids', {
    podcasts: [{ id: 2, bookmarked: true, subscribed: false }],
  });
  getFeedItemsForIDs([5]);
  socket.answer('get_feed_items_for_ids', {
    feed_items: [
      {
        id: 5,
        content_type: 'episode',
        episode: 1,
        podcast: 2,
        bookmark_data: { bookmarked: false },
      },
    ],
  });
  getBookmarks();
  socket.answer('get_bookmarks_id_array', { bookmarks: [{ id: 4, type: 'episode' }] });
  expect(marked()).toEqual(['playlist 3', 'podcast 2', 'episode 4']);
});

test('a response that left before a change doesn’t undo it; a later one counts', async () => {
  const socket = await joinNetwork();
  serve({
    'v2/anything': { body: { episode_id: 1, is_bookmarked: false } },
    'v2/feed/bookmark-episode': {},
  });
  const release = delayResponses('anything');
  const early = load();
  getPodcastEpisodesForIDs([1]);
  await setBookmarkOverREST(episode, true);
  release();
  await early;
  socket.answer('get_podcast_episodes_for_ids', { episodes: [{ id: 1, bookmarked: false }] });
  expect(marked()).toEqual(['episode 1']);
  expect(getState().bookmarkedEpisodesIDCache).toEqual([{ type: 'episode', id: 1 }]);

  await load();
  expect(marked()).toEqual([]);
});

test('a bookmark has one request at a time, whichever protocol, and ends at the last wish', async () => {
  const socket = await joinNetwork();
  const received = serve({ 'v2/feed/bookmark-episode': {} });
  addRemoveBookmarkWithItemID(episode, true);
  addRemoveBookmarkWithItemID(episode, false);
  addRemoveBookmarkWithItemID(episode, true);
  const last = setBookmarkOverREST(episode, false);
  await nextTurn();
  expect([marked(), socket.commands(), received]).toEqual([[], [toggle], []]);

  socket.answer(toggle, { bookmarked: true });
  await last;
  expect(received.map(({ body }) => body)).toEqual(['{"episode_id":1,"is_bookmarked":false}']);
  expect(marked()).toEqual([]);
});

test('a toggle that ends the wrong way round is sent again', async () => {
  const socket = await joinNetwork();
  const change = addRemoveBookmarkWithItemID(episode, true);
  socket.answer(toggle, { bookmarked: false });
  await nextTurn();
  socket.answer(toggle, { bookmarked: true });
  await change;
  expect(socket.commands().filter((name) => name === toggle)).toHaveLength(2);
  expect(marked()).toEqual(['episode 1']);
});

test('a bookmark set while the service can’t be reached is sent after the next join', async () => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  jest.mocked(showFailure).mockClear();
  (await joinNetwork()).drop();
  const change = addRemoveBookmarkWithItemID(episode, true);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(marked()).toEqual(['episode 1']);

  const socket = await joinNetwork({ keepsSent: true });
  socket.answer(toggle, { bookmarked: true });
  expect(await change).toMatchObject({ ok: true });

  socket.drop();
  phone.isOnline = false;
  expect(await addRemoveBookmarkWithItemID(episode, false)).toEqual({ ok: false, isUnsent: true });
  expect([marked(), phone.alerts.length]).toEqual([['episode 1'], 1]);
  expect(showFailure).not.toHaveBeenCalled();
  jest.useRealTimers();
});

test('a rejected toggle is rolled back with an error, and setting the old value sends nothing', async () => {
  const socket = await joinNetwork();
  jest.mocked(showFailure).mockClear();
  const change = addRemoveBookmarkWithItemID(episode, true);
  expect(marked()).toEqual(['episode 1']);
  socket.answer(toggle, { message_id: 0 });
  await change;
  expect(marked()).toEqual([]);
  expect(showFailure).toHaveBeenCalledTimes(1);

  addRemoveBookmarkWithItemID(episode, true);
  const takenBack = addRemoveBookmarkWithItemID(episode, false);
  socket.answer(toggle, { message_id: 0 });
  await takenBack;
  expect([marked(), socket.commands()]).toEqual([[], [toggle, toggle]]);
});

test('a subscription is the same over both protocols, and reloads the lists that depend on it', async () => {
  const socket = await joinNetwork();
  const path = 'v2/podcast/manage-single-subscription';
  const received = serve({ [path]: {} });
  await subscribeToPodcast(1, '700', true);
  expect(received[0]?.body).toBe('{"podcast_id":1,"itunes_id":"700","should_subscribe":true}');
  expect(socket.commands()).toEqual(['get_latest_episode_ids', 'get_subscibed_podcast_ids']);

  serve({ [path]: refusal });
  await subscribeToPodcast(1, '700', false);
  expect(marked()).toEqual(['subscription 1']);

  const removal = addRemoveSubscriptionWithPodcastID(1, false);
  socket.answer('add_remove_subscription_with_podcast_id', { subscribed: false });
  await removal;
  expect(marked()).toEqual([]);
  expect(socket.commands().slice(3)).toEqual([
    'get_latest_episode_ids',
    'get_subscibed_podcast_ids',
  ]);
});
