import { RecordMap } from '@/core/records/RecordMap';
import { isMatch, memberLines } from './members';

const pending = [{ user_id: 2 }, { user_id: 3 }];
const members = [
  { user_id: 4 },
  { user_id: 5, is_admin: true },
  { user_id: 6 },
  // The user has unfollowed them since the members were loaded.
  { user_id: 7, is_following: true },
];
const follows = RecordMap.of([
  { id: 5, status: 'following' as const },
  { id: 6, status: 'following' as const },
  { id: 7, status: 'not_following' as const },
]);
const outline = (people: Omit<Parameters<typeof memberLines>[0], 'follows'>) =>
  memberLines({ ...people, follows }).map(({ heading, person, kind }) =>
    [heading, person.user_id, kind].filter(Boolean).join(' '),
  );

test('an admin heads the admins, and everybody stands in one section', () => {
  const own = { user_id: 1, is_admin: true };
  expect(outline({ own, pending, members: [...members, own] })).toEqual([
    'Pending members 2 request',
    '3 request',
    'Admins 1 plain',
    '5 followable',
    'People you follow 6 plain',
    'Other members 4 followable',
    '7 followable',
  ]);
});

test('a member comes first without a heading, and a section without people is left out', () => {
  const others = { pending: [], members: [{ user_id: 4 }] };
  expect(outline({ own: { user_id: 1 }, ...others })).toEqual([
    '1 own',
    'Other members 4 followable',
  ]);
  expect(outline({ own: undefined, ...others })).toEqual(['Other members 4 followable']);
});

test.each([
  ['JO', true],
  [" joana  o'mensah ", true],
  ['@nig', true],
  ['owl', true],
  ['@owl', false],
  ["o'mensah joana", false],
  ["o'm", true],
  ['O’Mensah', true],
])('a search for "%s" finds Joana O\'Mensah, @nightowl: %s', (typed, isFound) => {
  const joana = { user_id: 2, first_name: 'Joana', last_name: "O'Mensah", username: 'nightowl' };
  expect(isMatch(joana, typed)).toBe(isFound);
});
