import { getUniqueID } from './ids';

test('unique ids wrap to 0 after a million', () => {
  for (let count = 1; count < 1_000_000; count++) getUniqueID();
  expect([getUniqueID(), getUniqueID(), getUniqueID()]).toEqual([1_000_000, 0, 1]);
});
