import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { resetStore } from '@/testing/store';
import { clearPlaylistArray, setPlaylistDetails } from './PlaylistActionCreators';
import {
  getEpisodeAndShowIDsForPlaylistinRedux,
  getPlaylistArrayInRedux,
  getPlaylistDetailsInRedux,
} from './playlistRequests';

const slice = () => getState().playlists;
const withLists = (...ids: number[]) => ({ playlists: ids.map((id) => ({ id })) });

async function join() {
  const socket = await joinNetwork();
  /** Answers the oldest command that has no answer yet. */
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

test('the list page gets the list that was asked for last, and keeps it when one fails', async () => {
  const { answerNext } = await join();
  getPlaylistDetailsInRedux(5);
  getPlaylistDetailsInRedux(6);
  answerNext(withLists(5));
  expect(slice()).toMatchObject({ playlistDetails: null, loadingPlaylistDetails: true });
  answerNext(withLists(6));
  expect(slice()).toMatchObject({ playlistDetails: { id: 6 }, loadingPlaylistDetails: false });

  getPlaylistDetailsInRedux(7);
  answerNext(withLists());
  expect(slice()).toMatchObject({ playlistDetails: { id: 6 }, loadingPlaylistDetails: false });

  getPlaylistDetailsInRedux(5);
  dispatch(setPlaylistDetails(null));
  answerNext(withLists(5));
  expect(slice().playlistDetails).toBeNull();
});

test('whoever asks for items hears whether they are there', async () => {
  const { answerNext } = await join();
  const done = jest.fn();
  getEpisodeAndShowIDsForPlaylistinRedux(5, done);
  getEpisodeAndShowIDsForPlaylistinRedux(6, done);
  answerNext({ playlist_item_ids: [{ id: 1, type: 'episode' }] });
  answerNext({ playlist_item_ids: [{ id: 2, type: 'podcast' }] });
  getEpisodeAndShowIDsForPlaylistinRedux(5, done);
  answerNext({ message_id: 0 });
  expect(done.mock.calls).toEqual([[false], [true], [false]]);
  expect(slice().playlistItemIDs).toEqual([{ id: 2, type: 'podcast' }]);
});

test('the lists of a profile: none, refused, or too late for the tab that has closed', async () => {
  const { socket, answerNext } = await join();
  const done = jest.fn();
  getPlaylistArrayInRedux([], done);
  expect(socket.sent).toEqual([]);
  expect(slice()).toMatchObject({ playlistArray: [], loadingPlaylistArray: false });

  getPlaylistArrayInRedux([5, 6], done);
  answerNext(withLists(5, 6));
  getPlaylistArrayInRedux([5], done);
  answerNext({ message_id: 0 });
  expect(slice()).toMatchObject({
    playlistArray: [{ id: 5 }, { id: 6 }],
    loadingPlaylistArray: false,
  });

  getPlaylistArrayInRedux([5], done);
  dispatch(clearPlaylistArray());
  answerNext(withLists(5));
  expect(slice().playlistArray).toEqual([]);
  expect(done.mock.calls).toEqual([[true], [true], [false], [false]]);
});
