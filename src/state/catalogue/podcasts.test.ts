import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { dispatch } from '@/core/store';
import { refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { openPageOn } from '@/testing/slots';
import { showPreviewSlot, showSlot } from '../slots';
import * as podcasts from './PodcastActionCreators';

const toast = jest.spyOn(Toast, 'show');

withSignedInUser();
beforeEach(() => {
  toast.mockReset();
});

const state = () => showSlot.seenOnTop().podcasts;
const details = 'v2/podcast/details/';

test('a show of the public directory is kept under its id there', async () => {
  const received = serve({ [details]: { body: { podcast_id: 1, title: 'One' } } });
  openPageOn(showSlot, 700);
  await dispatch(podcasts.getPodcastInfo(1, ''));
  await dispatch(podcasts.getPodcastInfo(700, 'itunesId'));
  expect(received.map(({ path }) => path)).toEqual([`${details}?itunesId=700`]);
  expect(state()).toMatchObject({
    currentPodcastID: 700,
    podcastCache: { 700: { title: 'One' } },
    itunesIDMapCache: { 700: 1 },
  });
});

test.each([
  ['a refusal', refusal, { errorMessage: 'Not today.', podcastAvailable: true }, 1],
  ['no answer', 'unreachable', { errorMessage: undefined, podcastAvailable: true }, 1],
  ['a show that is gone', { status: 500 }, { errorMessage: null, podcastAvailable: false }, 0],
  ['its error page', { status: 500, text: '<html>' }, { podcastAvailable: false }, 0],
] as const)('%s opens nothing', async (_, answer, expected, toasts) => {
  serve({ [details]: answer });
  openPageOn(showSlot, 1);
  await dispatch(podcasts.getPodcastInfo(1, 'podcastId'));
  expect(state()).toMatchObject({ currentPodcastID: null, podcastCache: {}, loading: false });
  expect(state()).toMatchObject(expected);
  expect(toast).toHaveBeenCalledTimes(toasts);
});

test('a show that arrives after its page has closed is kept, but not opened', async () => {
  const close = openPageOn(showSlot, 1);
  const answers = [{ body: { podcast_id: 1 } }, 'unreachable'] as const;
  let count = 0;
  serve({ [details]: () => answers[count++] ?? 'unreachable' });
  const late = dispatch(podcasts.getPodcastInfo(1, 'podcastId'));
  close();
  openPageOn(showSlot, 2);
  await Promise.all([late, dispatch(podcasts.getPodcastInfo(2, 'podcastId'))]);
  expect(state()).toMatchObject({ currentPodcastID: null, podcastCache: { 1: { podcast_id: 1 } } });
});

test('the share preview never shows the previous show', async () => {
  serve({ 'v2/podcast/details': { body: { podcast_id: 1 } } });
  openPageOn(showPreviewSlot, 1);
  await dispatch(podcasts.getPodcastInfoForShare(1, '1'));
  serve({ 'v2/podcast/details': 'unreachable' });
  openPageOn(showPreviewSlot, 2);
  await dispatch(podcasts.getPodcastInfoForShare(2, '2'));
  expect(showPreviewSlot.seenBy(2).podcasts).toMatchObject({
    podcastDetailsForShare: {},
    loadingPodcastShareDetails: false,
  });
});

test.each([
  ['the same count', { body: { track_count: 8 } }, false],
  ['another count', { body: { track_count: 9 } }, true],
  ['no answer', 'unreachable', false],
] as const)('with %s a cached show is out of date or not', async (_, answer, isOutdated) => {
  serve({
    [details]: { body: { podcast_id: 1, track_count: 8 } },
    'v2/podcast/track-count/': answer,
  });
  await dispatch(podcasts.getPodcastInfo(1, 'podcastId'));
  await dispatch(podcasts.getPodcastTrackCount(1));
  expect(state()).toMatchObject({ shouldPodcastUpdate: isOutdated, loading: isOutdated });
});
