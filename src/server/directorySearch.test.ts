import '@/testing/phone';
import { settings } from '@/core/settings';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { resetStore } from '@/testing/store';
import { searchPodcastsInItunesAPI } from './directorySearch';

const directory = `${settings.directoryLink}search`;

beforeEach(() => {
  resetPhone();
  resetStore();
});

test('shows whose title holds the term come first; the cut comes before repeated titles go', async () => {
  const socket = await joinNetwork();
  const titles = ['Other', 'Deep Sea', 'The deep', 'DEEP SEA', "Child's Play", undefined];
  const results = titles.map((collectionName, collectionId) => ({ collectionName, collectionId }));
  const received = serve({ [directory]: { body: { results } } });

  const found = await searchPodcastsInItunesAPI('deep', 4);
  expect(found?.map(({ title }) => title)).toEqual(['Deep Sea', 'The deep', 'Other']);
  expect(found?.[0]).toEqual({ itunesID: 1, title: 'Deep Sea', image: '', artist: '' });

  // The directory gets the trimmed term; the ranking uses the term as typed.
  const ranked = await searchPodcastsInItunesAPI(' Deep & “S” ');
  expect(ranked?.[0]?.title).toBe('Other');
  const query = received[1]?.path.split('?')[1];
  expect(query).toBe('entity=podcast&media=podcast&limit=300&term=Deep%20%20S');

  // An iPhone types curly quotes.
  const withQuote = await searchPodcastsInItunesAPI('child’s');
  expect(withQuote?.[0]?.title).toBe("Child's Play");

  expect(socket.sent).toEqual([
    { command: 'add_new_podcasts_to_database', id_array: ['1', '2', '3', '0', '4', '5'] },
    { command: 'add_new_podcasts_to_database', id_array: [] },
    { command: 'add_new_podcasts_to_database', id_array: [] },
  ]);
});

test.each([
  'unreachable',
  { status: 503, body: { results: [{ collectionId: 1 }] } },
  { text: '<html>' },
  { body: { results: 'none' } },
] as const)('a directory that fails is told from one without a match: %j', async (answer) => {
  serve({ [directory]: answer });
  expect(await searchPodcastsInItunesAPI('deep')).toBeUndefined();
});
