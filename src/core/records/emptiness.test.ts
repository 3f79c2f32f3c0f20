import { dataFieldsComplete, reducerStateEmpty } from './emptiness';

test('tells empty from filled', () => {
  expect(reducerStateEmpty(null)).toBe(true);
  expect(reducerStateEmpty({})).toBe(true);
  expect(reducerStateEmpty({ accessToken: 'a' })).toBe(false);
  expect(dataFieldsComplete({ a: null, b: 'b' })).toBe(true);
  expect(dataFieldsComplete({ a: '', b: 'b' })).toBe(false);
  expect(dataFieldsComplete({ a: ' \n ', b: 'b' })).toBe(false);
});
