import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { dispatch, getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { holdAnswers, refusal, serve } from '@/testing/service';
import { resetStore, signIn } from '@/testing/store';
import * as podcasts from './PodcastActionCreators';

const toast = jest.spyOn(Toast, 'show');

beforeEach(() => {
  resetPhone();
  resetStore();
  signIn();
  toast.mockReset();
});

const state = () => getState().podcasts;
const details = 'v2/podcast/details/';

test('a show of the public directory is kept under its id there', async () => {
  const received = serve({ [details]: { body: { podcast_id: 1, title: 'One' } } });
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
  await dispatch(podcasts.getPodcastInfo(1, 'podcastId'));
  expect(state()).toMatchObject({ currentPodcastID: null, podcastCache: {}, loading: false });
  expect(state()).toMatchObject(expected);
  expect(toast).toHaveBeenCalledTimes(toasts);
});

test('a show that arrives after another was asked for is kept, but not opened', async () => {
  const answers = [{ body: { podcast_id: 1 } }, 'unreachable'] as const;
  let count = 0;
  serve({ [details]: () => answers[count++] ?? 'unreachable' });
  await Promise.all([
    dispatch(podcasts.getPodcastInfo(1, 'podcastId')),
    dispatch(podcasts.getPodcastInfo(2, 'podcastId')),
  ]);
  expect(state()).toMatchObject({ currentPodcastID: null, podcastCache: { 1: { podcast_id: 1 } } });
});

test('a subscription shows on the show that it was for, once it is accepted', async () => {
  const socket = await joinNetwork();
  const path = 'v2/podcast/manage-single-subscription';
  const received = serve({ [details]: { body: { podcast_id: 1 } }, [path]: {} });
  await dispatch(podcasts.getPodcastInfo(700, 'itunesId'));
  const subscription = dispatch(podcasts.subscribeToPodcast(700, '700', true));
  expect(state().isSubscribing).toBe(true);
  dispatch(podcasts.setCurrentPodcastID(2));
  await subscription;

  expect(received[1]?.body).toBe('{"podcast_id":1,"itunes_id":"700","should_subscribe":true}');
  expect(state()).toMatchObject({
    isSubscribing: false,
    podcastCache: { 700: { is_subscribed: true } },
  });
  expect(state().podcastCache[2]).toBeUndefined();
  expect(socket.commands()).toEqual(['get_latest_episode_ids', 'get_subscibed_podcast_ids']);

  serve({ [path]: refusal });
  await dispatch(podcasts.subscribeToPodcast(700, '700', false));
  expect(state()).toMatchObject({
    isSubscribing: false,
    podcastCache: { 700: { is_subscribed: true } },
  });
});

test('unsubscribing waits for the response to subscribing', async () => {
  const path = 'v2/podcast/manage-single-subscription';
  const received = serve({ [path]: {} });
  const respond = holdAnswers(path);
  dispatch(podcasts.subscribeToPodcast(1, '1', true));
  const unsubscribed = dispatch(podcasts.subscribeToPodcast(1, '1', false));
  await new Promise(setImmediate);
  expect(received).toHaveLength(1);
  respond();
  await unsubscribed;
  expect(received[1]?.body).toBe('{"podcast_id":1,"itunes_id":"1","should_subscribe":false}');
});

test('what is shared is never the show before', async () => {
  serve({ 'v2/podcast/details': { body: { podcast_id: 1 } } });
  await dispatch(podcasts.getPodcastInfoForShare(1, '1'));
  serve({ 'v2/podcast/details': 'unreachable' });
  await dispatch(podcasts.getPodcastInfoForShare(2, '2'));
  expect(state()).toMatchObject({ podcastDetailsForShare: {}, loadingPodcastShareDetails: false });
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
