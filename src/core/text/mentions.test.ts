import {
  getTaggedTextArrayWithTextAndTags,
  getTaggedUserData,
  getTaggedUserDataArrayFormat,
  getTaggedUserDataForV2,
  makeWordArrayWithText,
} from './mentions';

const people = { bob: 1, al: 2, 'j.doe': 3 };
const names = Object.fromEntries(Object.entries(people).map(([name, id]) => [id, name]));

test.each([
  ['a  b', ['a', ' ', ' b']],
  ['', ['']],
  [' a', ['', ' a']],
  ['a\nb\tc', ['a', '\nb\tc']],
])('splits %j into words', (text, words) => {
  expect(makeWordArrayWithText(text)).toEqual(words);
});

test.each([
  ['hi @bob there', 'hi  there', { 2: 1 }],
  ['@bob hi', ' hi', { 0: 1 }],
  ['@bob and @al', ' and ', { 0: 1, 5: 2 }],
  ['hi\n@bob', 'hi\n', { 2: 1 }],
  ['see @carl', 'see @carl', {}],
  ['@bob, look', '@bob, look', {}],
  ['a @ b', 'a @ b', {}],
  ['😀 @bob', '😀 ', { 2: 1 }],
  ['@constructor', '@constructor', {}],
  [' @bob and @al', ' and ', { 0: 1, 5: 2 }],
])('reduces %j', (text, commentText, taggedUsers) => {
  expect(getTaggedUserData(text, people)).toEqual({ commentText, taggedUsers });
});

test('the list forms carry the same mentions', () => {
  const text = 'hi @j.doe';
  expect(getTaggedUserDataArrayFormat(text, people).taggedUsers).toEqual([
    { position: 2, user_id: 3 },
  ]);
  expect(getTaggedUserDataForV2(text, people).taggedUsers).toEqual([
    { position: 2, user_id: 3, username: 'j.doe' },
  ]);
});

/** Generates every string made of up to four of the pieces below. */
function* texts(length = 4, start = ''): Generator<string> {
  yield start;
  if (length > 0) {
    for (const piece of [' ', '\n', 'hi', '@bob', '@al', '😀']) {
      yield* texts(length - 1, start + piece);
    }
  }
}

test('what was written is read back, but for one separator in front of a first mention', () => {
  for (const text of texts()) {
    const { commentText, taggedUsers } = getTaggedUserData(text, people);
    const received = Object.fromEntries(
      Object.entries(taggedUsers).map(([position, userID]) => [
        position,
        { userID, username: names[userID] ?? '' },
      ]),
    );
    const read = getTaggedTextArrayWithTextAndTags(commentText, received)
      .map((piece) => (typeof piece === 'string' ? piece : `@${piece.username}`))
      .join('');
    expect(read).toBe(text.replace(/^[ \n](?=@(bob|al)([ \n]|$))/, ''));
  }
});
