import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { dispatch } from '@/core/store';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { openPageOn } from '@/testing/slots';
import { episodeSlot, showSlot } from '../slots';
import * as episodes from './EpisodeActionCreators';
import { getPodcastInfo, setCurrentPodcastID } from './PodcastActionCreators';

const toast = jest.spyOn(Toast, 'show');

withSignedInUser();
beforeEach(() => {
  toast.mockReset();
});

const state = () => showSlot.seenOnTop().episodes;
const load = (...options: Parameters<typeof episodes.getEpisodeListByPodcastID>) =>
  dispatch(showSlot.to(1, episodes.getEpisodeListByPodcastID(...options)));
const listPath = 'v2/podcast/episode-list';
const rows = (count: number) => Array.from({ length: count }, (_, id) => ({ episode_id: id }));

test('without an open show the user is asked to load it again', async () => {
  const received = serve({});
  await dispatch(episodes.getEpisodeListByPodcastID(30));
  expect(received).toEqual([]);
  expect(toast.mock.calls[0]?.[0].text2).toBe('Please reload this podcast.');
});

test('the list of a show of the public directory is asked for with the service’s id', async () => {
  const received = serve({
    'v2/podcast/details/': { body: { podcast_id: 1 } },
    [listPath]: { body: rows(2) },
  });
  openPageOn(showSlot, 700);
  await dispatch(getPodcastInfo(700, 'itunesId'));
  await dispatch(showSlot.to(700, episodes.getEpisodeListByPodcastID(30, true, true)));
  await dispatch(showSlot.to(700, episodes.getEpisodeListByPodcastID(undefined, true)));
  expect(received.slice(1).map(({ path }) => path)).toEqual([
    `${listPath}?podcastId=1&limit=30&forceGetRSS=true`,
    `${listPath}?podcastId=1`,
  ]);
  expect(state().episodeCache).toEqual({ 700: rows(2) });
});

const refusal = { detail: { user_msg: 'Not today.' } };

test.each([
  ['no episodes', { body: [] }, { isEmptyPodcast: true, episodeCache: { 1: [] } }],
  ['a refusal', { body: refusal }, { errorMessage: 'Not today.', episodeCache: { 1: rows(1) } }],
  ['an empty record', { body: {} }, { isEmptyPodcast: true, episodeCache: { 1: [] } }],
  ['no answer', 'unreachable', { errorMessage: undefined, episodeCache: { 1: rows(1) } }],
] as const)('a list request that gets %s ends its flag', async (_, answer, expected) => {
  openPageOn(showSlot, 1);
  dispatch(setCurrentPodcastID(1));
  serve({ [listPath]: { body: rows(1) } });
  await load();
  serve({ [listPath]: answer });
  for (const isNextPage of [false, true]) {
    const request = load(undefined, isNextPage, !isNextPage);
    expect(state()).toMatchObject({ loading: !isNextPage, moreEpisodesLoading: isNextPage });
    await request;
    expect(state()).toMatchObject({ loading: false, moreEpisodesLoading: false, ...expected });
  }
});

test('the list of a covered show says nothing about the open one', async () => {
  serve({ [listPath]: { body: [] } });
  openPageOn(showSlot, 1);
  dispatch(setCurrentPodcastID(1));
  const late = load();
  openPageOn(showSlot, 2);
  await late;
  expect(state()).toMatchObject({ loading: false, isEmptyPodcast: false, episodeCache: {} });
});

test('the first episodes, brought up to date in silence, never replace all that came since', async () => {
  openPageOn(showSlot, 1);
  dispatch(setCurrentPodcastID(1));
  serve({ [listPath]: { body: rows(30) } });
  await load(30);

  globalThis.fetch = async (address) => {
    const isFirstPage = String(address).includes('limit=30');
    await new Promise((answer) => setTimeout(answer, isFirstPage ? 20 : 0));
    return new Response(JSON.stringify(rows(isFirstPage ? 30 : 120)));
  };
  const late = load(30);
  expect(state().loading).toBe(false);
  await Promise.all([late, load(undefined, true)]);
  expect(state().episodeCache[1]).toHaveLength(120);
  expect(state()).toMatchObject({ loading: false, moreEpisodesLoading: false });
});

test('an episode never shows on the page of another', async () => {
  const answers = [{ body: { episode_id: 1 } }, 'unreachable'] as const;
  let count = 0;
  serve({ 'v2/episode/details/': () => answers[count++] ?? 'unreachable' });
  openPageOn(episodeSlot, 2);
  await Promise.all([dispatch(episodes.getEpisodeInfo(1)), dispatch(episodes.getEpisodeInfo(2))]);
  expect(episodeSlot.seenBy(2).episodes.currentEpisodeInfo).toBeNull();
});

test('the end of a cancelled download leaves a newer one of the same episode alone', () => {
  const entry = (episodeID: number) => ({ audioURL: `/${episodeID}`, podcastID: 1, episodeID });
  const ids = () => state().downloadQueue.map(({ episodeID }) => episodeID);
  dispatch(episodes.addItemInDownloadQueue(entry(1)));
  dispatch(episodes.addItemInDownloadQueue(entry(2)));
  dispatch(episodes.startDownloadingEpisode());
  const [cancelled] = state().downloadQueue;
  if (!cancelled) throw new Error('The queue is empty');

  dispatch(episodes.removeItemFromDownloadQueue(entry(1)));
  expect(state()).toMatchObject({ downloadingEpisode: false });
  dispatch(episodes.startDownloadingEpisode());
  dispatch(episodes.addItemInDownloadQueue(entry(1)));
  dispatch(episodes.removeItemFromDownloadQueue(cancelled));
  expect(ids()).toEqual([2, 1]);

  dispatch(episodes.removeItemFromDownloadQueue(entry(1)));
  expect(ids()).toEqual([2]);
  expect(state().downloadingEpisode).toBe(true);
});
