import '@/testing/phone';
import { performance } from 'node:perf_hooks';
import { RecordMap } from '@/core/records/RecordMap';
import { readRecords } from '@/server/caches/readers';
import { processMessage } from '@/server/socket/processMessage';
import { putSlices, resetStore } from '@/testing/store';
import { median, report } from './report';

const few = 500;
const many = 50_000;
const runs = 100;

const person = (id: number) => ({
  id,
  username: `user${id}`,
  first_name: 'Ann',
  last_name: 'Onym',
});
const show = (id: number) => ({ id, title: `Show ${id}`, image: `shows/${id}.png` });
const episode = (id: number) => ({ id, title: `Episode ${id}`, image: `e/${id}.png`, audio: 'a' });
const post = (id: number) => ({
  id,
  review_text: 'Worth an hour',
  user_data: person(id),
  podcast_data: show(id),
  episode_data: episode(id),
});

/** Caches with `count` records each, their ids spread evenly over the same range. */
function cachesOf(count: number) {
  const filled = <Entity extends { id: number }>(make: (id: number) => Entity) =>
    RecordMap.of(Array.from({ length: count }, (_, index) => make((index * many) / count)));
  return {
    feedItemDataCache: filled(post),
    userProfileDataCache: filled(person),
    podcastsDataCache: filled(show),
    episodesDataCache: filled(episode),
  };
}

/**
 * How many times longer `work` takes with the large caches. `work` gets ids that both sizes have.
 */
function growth(work: (ids: number[]) => void): number {
  resetStore();
  const times = [few, many].map((count) => ({ caches: cachesOf(count), all: [] as number[] }));
  for (let run = 0; run < runs; run++) {
    const ids = Array.from({ length: 20 }, (_, index) => ((run + index * 7) % few) * (many / few));
    for (const { caches, all } of times) {
      putSlices(caches);
      const startedAt = performance.now();
      for (let turn = 0; turn < 10; turn++) work(ids);
      all.push(performance.now() - startedAt);
    }
  }
  const [withFew = 0, withMany = 0] = times.map(({ all }) => median(all));
  return withMany / withFew;
}

test('the caches cost the same however full they are', () => {
  report({
    what: 'Applying one message with 50,000 cached records, against 500',
    value: growth((ids) => processMessage({ message_id: 3, feed_items: ids.map(post) })),
    limit: 1.5,
  });
  report({
    what: 'Reading 20 records by id with 50,000 cached records, against 500',
    value: growth((ids) => readRecords('feedItemDataCache', ids)),
    limit: 1.5,
  });
}, 60_000);
