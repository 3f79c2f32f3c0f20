import '@/testing/phone';
import { showMenu } from '@/core/dialogs/showMenu';
import { getState } from '@/core/store';
import { resetStore } from '@/testing/store';
import { episodeItem } from './items';
import { showItemMenu } from './listMenus';

jest.mock('@/core/dialogs/showMenu');

beforeEach(() => {
  resetStore();
});

test('"Download episode" in somebody else’s list queues the episode, as its own button does', () => {
  const episode = { id: 31, audio: 'https://audio.example/31.mp3', podcast_data: { id: 4 } };
  showItemMenu(episodeItem(episode), jest.fn());
  const menu = jest.mocked(showMenu).mock.lastCall?.[0];
  menu?.find(({ text }) => text === 'Download episode')?.action?.();
  expect(getState().episodes.downloadQueue).toMatchObject([
    { audioURL: 'https://audio.example/31.mp3', podcastID: 4, episodeID: 31 },
  ]);
});
