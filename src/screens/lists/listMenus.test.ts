import '@/testing/phone';
import { showMenu } from '@/core/dialogs/showMenu';
import { downloadEpisodeAndSave } from '@/server/downloads/download';
import { resetStore } from '@/testing/store';
import { episodeItem } from './items';
import { showItemMenu } from './listMenus';

jest.mock('@/core/dialogs/showMenu');
jest.mock('@/server/downloads/download');

beforeEach(() => {
  resetStore();
});

test('"Download episode" in somebody else’s list saves the episode under its show', () => {
  const episode = { id: 31, audio: 'https://audio.example/31.mp3', podcast_data: { id: 4 } };
  showItemMenu(episodeItem(episode), jest.fn());
  const menu = jest.mocked(showMenu).mock.lastCall?.[0];
  menu?.find(({ text }) => text === 'Download episode')?.action?.();
  expect(downloadEpisodeAndSave).toHaveBeenCalledWith('https://audio.example/31.mp3', 4, 31);
});
