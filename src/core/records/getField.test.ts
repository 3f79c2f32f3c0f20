import { getField } from './getField';

test.each([
  [{ a: { b: 0 } }, 'a.b', 0],
  [{ a: { b: false } }, 'a.b', false],
  [{ a: { b: null } }, 'a.b', 'fallback'],
  [{ a: {} }, 'a.b.c', 'fallback'],
  [null, 'a', 'fallback'],
  [{ 12: { title: 'T' } }, '12.title', 'T'],
])('reads %j at %s', (object, path, value) => {
  expect(getField(object, path, 'fallback')).toBe(value);
});
