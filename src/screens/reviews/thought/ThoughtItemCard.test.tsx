/*
 * Renders the whole card for several kinds of post and compares the buttons found by accessible
 * name with an expected list. The cases vary ownership, group, feed and listeners, since these
 * decide which parts of the card appear.
 */
import '@/testing/phone';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '@/core/store';
import { resetStore } from '@/testing/store';
import { ThoughtItemCard } from './ThoughtItemCard';
import type { ThoughtProps } from './thoughtProps';

// The group name calls `useRoute`, which throws outside a navigator. The rest of the module stays
// real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // A route other than the group page leaves the group name pressable.
  useRoute: () => ({ name: 'Feed' }),
}));

beforeEach(() => resetStore());

const groupData = { id: 5, name: 'Owls' };
/**
 * The empty text matters: with no tagged users either, another user's post gets no text area, and
 * the user's own would get the prompt.
 */
const ofShow = { id: 1, user: 2, content_type: 'podcast', review_text: '' } as const;
const feedUserData = { id: 2, username: 'omar' };
const asked = { ...feedUserData, follow_data: { following_status: 'pending' } } as const;
const prompt = 'Want to share what you thought?';
const box = ['Post menu', 'Visit Show Page'];
const foot = ['Comments', 'Share'];
/**
 * Id 2 is the post's author. The cases expect a listener button for ids 2 and 7, but none when 2
 * is the only listener.
 */
const listened = (ids: number[], count: number, friendsListenedIsFriends: boolean) => ({
  feedItemData: ofShow,
  feedPodcastData: { id: 3 },
  friendsListenedUserIds: ids,
  friendListenCount: count,
  friendsListenedIsFriends,
});

/**
 * Filtering keeps this order, so the expected lists must follow it and not the order on screen. A
 * name missing here is never checked.
 */
const offers = [
  ...['Post menu', 'Owls', 'Follow', 'Pending', 'Public', prompt, 'Visit Show Page'],
  ...['1.5K Friends listened', 'other listeners', ...foot],
];

test.each<[string, Partial<ThoughtProps>, string[]]>([
  ['about nothing', {}, ['Post menu', 'Comments']],
  [
    'of the user',
    { ownItem: true, feedType: 'every' },
    ['Post menu', 'Public', prompt, 'Comments'],
  ],
  ['of a group', { groupData }, ['Owls', 'Follow', 'Comments']],
  [
    'of a group, to its admin among everyone’s',
    { groupData, isAdminOfGroup: true, feedType: 'every', feedUserData: asked },
    ['Post menu', 'Pending', 'Comments'],
  ],
  [
    'of the user in a group',
    { groupData, ownItem: true },
    ['Post menu', 'Owls', prompt, 'Comments'],
  ],
  ['heard by friends', listened([2, 7], 1500, true), [...box, '1.5K Friends listened', ...foot]],
  ['heard by strangers', listened([7], 4, false), [...box, 'other listeners', ...foot]],
  ['heard by its author alone', listened([2], 1, true), [...box, ...foot]],
])('what a post %s offers', async (_, given, expected) => {
  const thought = {
    feedItemData: { id: 1 },
    feedUserData,
    navigation: { dispatch() {} },
    ...given,
  };
  await render(
    <Provider store={store}>
      <ThoughtItemCard {...thought} />
    </Provider>,
  );
  // `queryByRole` throws when several buttons share a name, so this also proves that each offered
  // name occurs once.
  expect(offers.filter((name) => screen.queryByRole('button', { name }))).toEqual(expected);
});
