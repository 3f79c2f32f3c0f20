import { RecordMap } from '@/core/records/RecordMap';
import { episodeRecord } from '@/server/caches/entityRecords';
import { parseSlice, stringifySlice } from './stringifySlice';

test('saved records come back one by one, and a spoiled one costs no other', async () => {
  const text = await stringifySlice(
    RecordMap.of([
      { title: 'One,\n{"id":9}', id: 1 },
      { id: 2, title: 'Two' },
      { id: 3, title: 'Three' },
    ]),
  );
  const rows = parseSlice(text.replace('"Two"', '"Tw')) as Iterable<unknown>;

  expect([...RecordMap.restore(rows, episodeRecord)]).toEqual([
    { id: 1, title: 'One,\n{"id":9}' },
    { id: 3, title: 'Three' },
  ]);
});
