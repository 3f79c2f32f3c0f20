import '@/testing/phone';
import { settings } from '@/core/settings';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { resetStore } from '@/testing/store';
import { type DirectorySearchAnswer, searchPodcastsInItunesAPI } from './directorySearch';

const directory = `${settings.directoryLink}search`;

async function search(term: string, limit?: number): Promise<DirectorySearchAnswer> {
  const callback = jest.fn();
  await searchPodcastsInItunesAPI(term, 'podcasts', limit, false, callback);
  expect(callback).toHaveBeenCalledTimes(1);
  return callback.mock.calls[0][0];
}

beforeEach(() => {
  resetPhone();
  resetStore();
});

test('shows whose title holds the term come first; the cut comes before repeated titles go', async () => {
  const socket = await joinNetwork();
  const titles = ['Other', 'Deep Sea', 'The deep', 'DEEP SEA', 'Last', undefined];
  const results = titles.map((collectionName, collectionId) => ({ collectionName, collectionId }));
  const received = serve({ [directory]: { body: { results } } });

  const { podcast_results, hasFailed } = await search('deep', 4);
  expect(hasFailed).toBe(false);
  expect(podcast_results.map(({ title }) => title)).toEqual(['Deep Sea', 'The deep', 'Other']);
  expect(podcast_results[0]).toEqual({ itunesID: 1, title: 'Deep Sea', image: '', artist: '' });

  // The directory gets the trimmed term; the ranking uses the term as typed.
  const ranked = await search(' Deep & “S” ');
  expect(ranked.podcast_results[0]?.title).toBe('Other');
  const query = received[1]?.path.split('?')[1];
  expect(query).toBe('entity=podcast&media=podcast&limit=300&term=Deep%20%20%E2%80%9CS%E2%80%9D');

  expect(socket.sent).toEqual([
    { command: 'add_new_podcasts_to_database', id_array: ['1', '2', '3', '0', '4', '5'] },
    { command: 'add_new_podcasts_to_database', id_array: [] },
  ]);
});

test.each([
  'unreachable',
  { status: 503, body: { results: [{ collectionId: 1 }] } },
  { text: '<html>' },
  { body: { results: 'none' } },
] as const)('a directory that fails finds nothing, and says so: %j', async (answer) => {
  serve({ [directory]: answer });
  expect(await search('deep')).toEqual({
    podcast_results: [],
    hasFailed: true,
    epsiode_titles: [],
    epsiode_descriptions: [],
  });
});
