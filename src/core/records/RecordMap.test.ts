import { RecordMap } from './RecordMap';
import * as shape from './shapes';

/** Several of these ids share a bucket. */
const ids = [0, 1, 128, 16_384, 16_385, 32_769, -1, 7];

test('holds what a plain map holds, and never changes in place', () => {
  const plain = new Map(ids.map((id) => [id, { id, turn: 0 }]));
  const first = RecordMap.of(plain.values());
  const changed = [
    { id: 1, turn: 1 },
    { id: 16_385, turn: 1 },
    { id: 1, turn: 2 },
    { id: 99, turn: 1 },
  ];
  const second = first.with(changed);
  const third = second.without([16_385, 5]);

  expect(new Map([...first].map((record) => [record.id, record]))).toEqual(plain);
  for (const record of changed) plain.set(record.id, record);
  expect(ids.map((id) => second.get(id))).toEqual(ids.map((id) => plain.get(id)));
  expect([first.size, second.size, third.size]).toEqual([8, 9, 8]);
  expect(third.get(16_385)).toBeUndefined();
  expect(third.get(32_769)).toBe(first.get(32_769));
  expect(first.with([])).toBe(first);
});

test('saved rows are read when they are asked for, once, and give way to new records', () => {
  const read = jest.fn(shape.record({ id: shape.number }, { title: shape.text }));
  const restored = RecordMap.restore([{ id: 1, title: null }, null, {}, { id: 2 }], read);
  const changed = restored.with([{ id: 2, title: 'New' }, { id: 3 }]);
  expect([restored.size, changed.size, [...changed.ids()]]).toEqual([2, 3, [1, 2, 3]]);
  expect(read).not.toHaveBeenCalled();

  expect([...changed]).toEqual([{ id: 1 }, { id: 2, title: 'New' }, { id: 3 }]);
  expect(changed.get(1)).toBe(restored.get(1));
  expect(restored.get(2)).toEqual({ id: 2 });
});
