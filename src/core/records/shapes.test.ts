import * as shape from './shapes';

const review = shape.record(
  { id: shape.number, stars: shape.orElse(shape.number, 0) },
  { text: shape.text, pictures: shape.list(shape.text), place: shape.orNull(shape.number) },
);

test.each([
  ['a decimal as text', { id: '7', stars: '3.30' }, { id: 7, stars: 3.3 }],
  ['null, and a wrong kind', { id: 7, stars: '', text: null, pictures: {} }, { id: 7, stars: 0 }],
  ['a null that says something', { id: 7, place: null }, { id: 7, stars: 0, place: null }],
  ['holes in a list', { id: 7, pictures: [null, 'a', 4] }, { id: 7, stars: 0, pictures: ['a'] }],
  ['a field of no name', { id: 7, colour: 'red' }, { id: 7, stars: 0, colour: 'red' }],
  ['no id', { id: null, text: 'Good' }, undefined],
  ['no record', ['ok'], undefined],
])('reads a record with %s', (_, given, read) => {
  expect(review(Object.freeze(given))).toStrictEqual(read);
});

test('drops what does not fit from a table, and copies nothing that is sound', () => {
  const reviews = shape.byKey(shape.list(review));
  expect(reviews({ 1: [{ id: 7 }, 'ok'], 2: null })).toStrictEqual({ 1: [{ id: 7, stars: 0 }] });

  const sound = { 1: [{ id: 7, stars: 2, pictures: ['a'] }] };
  expect(reviews(sound)).toBe(sound);
});
