import '@/testing/phone';
import { dispatch } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { openPageOn } from '@/testing/slots';
import { resetStore } from '@/testing/store';
import { listSlot } from '../slots';
import { clearPlaylistArray, setPlaylistDetails } from './PlaylistActionCreators';
import {
  awaitPlaylistChange,
  getEpisodeAndShowIDsForPlaylistinRedux,
  getPlaylistArrayInRedux,
  getPlaylistDetailsInRedux,
} from './playlistRequests';

const slice = () => listSlot.seenOnTop().playlists;
const withLists = (...ids: number[]) => ({ playlists: ids.map((id) => ({ id })) });

async function join() {
  const socket = await joinNetwork();
  /** Responds to the oldest pending command. */
  const answerNext = (answer: object) => {
    const { request_id } = socket.sent.shift() ?? {};
    socket.receive({ ...answer, request_id });
  };
  return { socket, answerNext };
}

beforeEach(() => {
  resetPhone();
  resetStore();
});

test('the list page gets the list that it asked for, and keeps it when a request fails', async () => {
  const { answerNext } = await join();
  openPageOn(listSlot, 6);
  const [first, second] = [getPlaylistDetailsInRedux(5), getPlaylistDetailsInRedux(6)];
  answerNext(withLists(5));
  await first;
  expect(slice()).toMatchObject({ playlistDetails: null, loadingPlaylistDetails: true });
  answerNext(withLists(6));
  await second;
  expect(slice()).toMatchObject({ playlistDetails: { id: 6 }, loadingPlaylistDetails: false });

  const refused = getPlaylistDetailsInRedux(6);
  answerNext({ message_id: 0 });
  expect(await refused).toMatchObject({ ok: false });
  expect(slice()).toMatchObject({ playlistDetails: { id: 6 }, loadingPlaylistDetails: false });
});

test('a list that is loaded for a covered page takes nothing from the page in front', async () => {
  const { answerNext } = await join();
  openPageOn(listSlot, 5);
  const close = openPageOn(listSlot, 6);
  const asked = [6, 5].map(getPlaylistDetailsInRedux);
  answerNext(withLists(6));
  answerNext(withLists(5));
  await Promise.all(asked);
  expect(slice()).toMatchObject({ playlistDetails: { id: 6 }, loadingPlaylistDetails: false });
  close();
  expect(listSlot.seenBy(5).playlists.playlistDetails).toMatchObject({ id: 5 });
});

test('a list that is gone says so, and leaves the page', async () => {
  const { answerNext } = await join();
  openPageOn(listSlot, 6);
  dispatch(setPlaylistDetails({ id: 6 }));
  const asked = getPlaylistDetailsInRedux(6);
  answerNext(withLists());
  expect(await asked).toEqual({ ok: false, message: 'It has been deleted, or made private.' });
  expect(slice()).toMatchObject({ playlistDetails: null, loadingPlaylistDetails: false });
});

test('a refused change loads the open list again, which may be gone; a lost one does not', async () => {
  const { socket } = await join();
  openPageOn(listSlot, 5);
  await awaitPlaylistChange(5, Promise.resolve({ ok: false }));
  expect(socket.sent).toEqual([]);
  await awaitPlaylistChange(5, Promise.resolve({ ok: false, message: '' }));
  expect(socket.commands()).toContain('get_playlists_for_ids');
});

test('the items name their list, which is the one that the page shows', async () => {
  const { answerNext } = await join();
  openPageOn(listSlot, 5);
  const asked = [6, 5].map(getEpisodeAndShowIDsForPlaylistinRedux);
  answerNext({ playlist_item_ids: [{ id: 1, type: 'episode' }] });
  await asked[0];
  expect(slice().playlistItemIDs).toEqual([]);
  answerNext({ playlist_item_ids: [{ id: 2, type: 'podcast' }] });
  await asked[1];
  expect(slice()).toMatchObject({
    itemsPlaylistID: 5,
    playlistItemIDs: [{ id: 2, type: 'podcast' }],
  });
});

test('the lists of a profile: none, refused, or too late for the tab that has closed', async () => {
  const { socket, answerNext } = await join();
  const done = jest.fn();
  getPlaylistArrayInRedux([], done);
  expect(socket.sent).toEqual([]);
  expect(slice()).toMatchObject({ playlistArray: [], loadingPlaylistArray: false });

  const loaded = getPlaylistArrayInRedux([5, 6], done);
  answerNext(withLists(5, 6));
  await loaded;
  const refused = getPlaylistArrayInRedux([5], done);
  answerNext({ message_id: 0 });
  await refused;
  expect(slice()).toMatchObject({
    playlistArray: [{ id: 5 }, { id: 6 }],
    loadingPlaylistArray: false,
  });

  const late = getPlaylistArrayInRedux([5], done);
  dispatch(clearPlaylistArray());
  answerNext(withLists(5));
  await late;
  expect(slice().playlistArray).toEqual([]);
  expect(done.mock.calls).toEqual([[true], [true], [false], [false]]);
});
