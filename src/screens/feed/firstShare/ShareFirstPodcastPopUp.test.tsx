import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { settings } from '@/core/settings';
import { store } from '@/core/store';
import type { ServerMessage } from '@/server/socket/messages';
import { joinNetwork } from '@/testing/joined';
import { serve } from '@/testing/service';
import { resetStore } from '@/testing/store';
import { advanceTime } from '@/testing/time';
import { ShareFirstPodcastPopUp } from './ShareFirstPodcastPopUp';

const directory = `${settings.directoryLink}search`.replace(settings.apiLink, '');
const podcast_ids = [
  { itunesID: 701, title: 'Deep Kitchen' },
  { itunesID: 702, title: 'Gone Quiet' },
];

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const type = (text: string) => fireEvent.changeText(screen.getByRole('searchbox'), text);
const reviewBox = () => screen.getByLabelText('Write a review...');

beforeEach(() => {
  jest.useFakeTimers();
  resetStore();
});
afterEach(() => jest.useRealTimers());

async function open() {
  const socket = await joinNetwork();
  const onPosted = jest.fn();
  const draw = (modalOpen: boolean) => (
    <Provider store={store}>
      <ShareFirstPodcastPopUp
        modalOpen={modalOpen}
        shareFirstPodcastPopUpClosedSuccessful={onPosted}
      />
    </Provider>
  );
  const answer = async (command: string, message: ServerMessage) => {
    await act(() => socket.answer(command, message));
    await advanceTime();
  };
  const sent = (name: string) => socket.sent.filter(({ command }) => command === name);
  await render(draw(true));
  await answer('get_recommended_share_podcast_ids', { podcast_ids });
  return { answer, sent, draw, onPosted };
}

test('a term is searched once it rests; the answer, or emptying the field, ends the pick', async () => {
  await open();
  const results = [{ collectionId: 703, collectionName: 'Signal Daily' }];
  const received = serve({ [directory]: { body: { results } } });
  await press('Deep Kitchen');
  await type('s');
  await advanceTime(900);
  await type('si');
  await advanceTime(900);
  expect(received).toEqual([]);
  expect(screen.getByText('Next')).toBeTruthy();

  await advanceTime(100);
  await advanceTime();
  expect(received.map(({ path }) => path.split('term=')[1])).toEqual(['si']);
  expect(screen.queryByText('Next')).toBeNull();

  await press('Signal Daily');
  await type('');
  expect(screen.getByText('Deep Kitchen')).toBeTruthy();
  expect(screen.queryByText('Next')).toBeNull();
});

test('a search that fails doesn’t pass for one that found nothing', async () => {
  await open();
  serve({ [directory]: 'unreachable' });
  await type('moss');
  await advanceTime(1000);
  await advanceTime();
  expect(screen.queryByText('No podcast found')).toBeNull();

  serve({ [directory]: { body: { results: [] } } });
  await press('Try again');
  await advanceTime();
  expect(screen.getByText(`We couldn't find a podcast with "moss" in its name`)).toBeTruthy();
});

test('the review is of the show picked last, outlasts a refusal and a closing, and is posted once', async () => {
  const { answer, sent, draw, onPosted } = await open();
  await press('Gone Quiet');
  await press('Next');
  await press('Deep Kitchen');
  await answer('get_podcast_info', { podcast_id: 4, episode_ids: [] });
  await press('Next');
  await answer('get_podcast_info', { podcast_id: 3, episode_ids: [] });
  expect(sent('get_podcast_info')).toMatchObject([{ itunes_id: 702 }, { itunes_id: 701 }]);

  await fireEvent.changeText(reviewBox(), 'Tasty');
  await press('Share');
  await answer('create_feed_item', { message_id: 0, error: 'Not now' });
  expect(onPosted).not.toHaveBeenCalled();
  await screen.rerender(draw(false));
  await advanceTime(500);
  await screen.rerender(draw(true));

  const share = screen.getByRole('button', { name: 'Share' });
  await fireEvent.press(share);
  await fireEvent.press(share);
  await answer('create_feed_item', {});
  const data = { podcast_id: 3, item_type: 'review', review_text: 'Tasty', tagged_people: '{}' };
  expect(sent('create_feed_item').map((message) => message.data)).toEqual([data, data]);
  expect(onPosted).toHaveBeenCalledTimes(1);
});

test('going back keeps the pick and drops the review', async () => {
  const { answer, sent } = await open();
  const next = async () => {
    await press('Next');
    await answer('get_podcast_info', { podcast_id: 3, episode_ids: [] });
  };
  await press('Deep Kitchen');
  await next();
  await fireEvent.changeText(reviewBox(), 'Tasty');
  await press('Back');
  await next();
  await press('Share');
  expect(sent('create_feed_item')).toMatchObject([{ data: { podcast_id: 3, review_text: '' } }]);
});
