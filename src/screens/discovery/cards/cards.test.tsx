/*
 * Checks cards and a full page against the app's store, with the answers of the server and the
 * websocket supplied by the tests. A test renders a component inside the store's Provider and
 * sends an answer through the list's own load or the socket, then looks at the screen. Where a
 * component needs state from the start, the test puts it into the store before rendering.
 */
import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { USER_PROFILES_FOR_IDS_RESPONSE } from '@/core/constants/server';
import { dispatch, store } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { JustForYouPage } from '../fullListPages';
import { type StoredList, storedLists } from '../storedLists';
import { PeopleWithTheMostListensCard } from './peopleCards';
import * as cards from './podcastCards';
import type { CardProps } from './Section';
import { TopFollowersCard } from './TopFollowersCard';

const lists = storedLists.podcasts;

/**
 * Leaves out isDue and isErrorShown, so a card goes by the status of its list alone and shows its
 * own errors.
 */
const show = (Card: ComponentType<CardProps>) =>
  render(
    <Provider store={store}>
      <Card navigation={{ dispatch: jest.fn() }} />
    </Provider>,
  );

/**
 * Serves the body under the path, then runs the list's own load. Awaiting the dispatch inside act
 * applies the resulting updates before the next check, and void keeps the result of the dispatch
 * from becoming that of the callback.
 */
async function load(list: StoredList, path: string, body: unknown) {
  serve({ [`v2/${path}`]: { body } });
  await act(async () => void (await dispatch(list.load())));
}

withSignedInUser();

const forYou = 'search/recommended-for-user';
const ofFriends = 'search/friends-most-listened';
const onions = { episode_id: 5, title: 'Onions' };

// The last column, stays, tells whether the card keeps its heading when empty and its entries
// after a failure. JustForYouCard clears on failure and has no withoutEntries, hence false;
// TopEpisodesCard has "always" and doesn't clear, hence true.
test.each([
  ['Just for you', cards.JustForYouCard, lists.justForYou, forYou, false],
  [
    'Top episodes',
    cards.TopEpisodesCard,
    lists.topEpisodes,
    'leaderboard/episode-leaderboard',
    true,
  ],
] as const)(
  '%s after an empty answer, and after a failed refresh',
  async (_, Card, list, path, stays) => {
    // Being offline must not count as a failure for the card: no error appears, even with no
    // entries to show. The connection is restored before the check, so that the next load gets its
    // answer.
    const refreshOffline = async () => {
      phone.isOnline = false;
      await load(list, path, []);
      phone.isOnline = true;
      expect(screen.queryByText('This could not be loaded.')).toBeNull();
    };
    await show(Card);
    await load(list, path, []);
    await refreshOffline();
    // After an empty answer the whole card goes, heading included, unless withoutEntries is
    // "always".
    expect(screen.queryAllByRole('heading')).toHaveLength(stays ? 1 : 0);

    await load(list, path, [onions]);
    await refreshOffline();
    // Visible on both cards, so even clearsOnFailure doesn't hide entries when the refresh was
    // made offline.
    expect(screen.getByText('Onions')).toBeVisible();
    // An object with a message instead of an array makes the load fail. The first card drops
    // Onions and shows the message; the second keeps Onions, and an error is shown only when there
    // are no entries.
    await load(list, path, { detail: { user_msg: 'Not now.' } });
    expect(screen.queryAllByText('Onions')).toHaveLength(stays ? 1 : 0);
    expect(screen.queryAllByText('Not now.')).toHaveLength(stays ? 0 : 1);
  },
);

test('of twenty episodes that friends have heard, four are shown', async () => {
  // The index replaces the episode_id of onions, so the keys are unique while the equal titles let
  // one query count the rows.
  const episodes = Array.from({ length: 20 }, (_, episode_id) => ({ ...onions, episode_id }));
  await show(cards.FriendsListenedToCard);
  await load(lists.ofFriends, ofFriends, episodes);
  expect(screen.getAllByText('Onions')).toHaveLength(4);
});

test('the page of suggested episodes gives their dates', async () => {
  const episode = {
    parent_podcast_title: 'Twenty letters, long',
    episode_pub_date: '2021-03-05 09:30:00',
  };
  // Loaded before the page is rendered, as the page shows rows that are already in the store.
  await load(lists.justForYou, forYou, [{ ...onions, ...episode }]);
  await show(JustForYouPage);
  // The show's title has 20 characters and appears as its first 17 and three dots. The date loses
  // its time.
  expect(screen.getByRole('button', { name: /Onions/ })).toHaveTextContent(
    'OnionsTwenty letters, l... • Mar 5, 2021',
  );
});

test('somebody in the know who likes no show is left out', async () => {
  await show(cards.PeopleInTheKnowCard);
  // Omar has no listened_podcasts field at all, which must count like an empty one.
  await load(lists.inTheKnow, 'search/users-in-the-know', [
    { user_id: 2, first_name: 'Omar' },
    { user_id: 3, first_name: 'Lena', listened_podcasts: [{ podcast_id: 1 }] },
  ]);
  expect(screen.getByText('Lena')).toBeVisible();
  expect(screen.queryByText('Omar')).toBeNull();
});

test('the own row of a leaderboard offers no follow', async () => {
  // Makes Dana, with id 7, the signed-in user.
  putSlices({ userProfileData: { id: 7 } });
  await show(PeopleWithTheMostListensCard);
  await load(storedLists.people.listeners, 'leaderboard/top-user-leaderboard', [
    { user_data: { user_id: 7, first_name: 'Dana' } },
    { user_data: { user_id: 8, first_name: 'Omar', is_following: true } },
  ]);
  expect(screen.getByText('Dana')).toBeVisible();
  // getByRole throws on a second match, and the pattern fits both "Follow" and "Following", so
  // this also proves that Dana's row has no such button.
  expect(screen.getByRole('button', { name: /^Follow/ })).toHaveTextContent('Following');
});

test('a follower who is followed back makes way for the next', async () => {
  const socket = await joinNetwork();
  // Set before rendering, since the card returns null without ids.
  putSlices({ topFollowerUsersIDCache: [21, 22, 23] });
  await show((props) => <TopFollowersCard {...props} onAllFollowers={jest.fn()} />);
  const follow_data = { following_status: 'not_following' };
  // Brings all three profiles although the card shows two, so the third is at hand when a place
  // becomes free.
  await act(async () =>
    socket.answer('get_user_profiles_for_ids', {
      message_id: USER_PROFILES_FOR_IDS_RESPONSE,
      user_profiles: [21, 22, 23].map((id) => ({ id, first_name: `No. ${id}`, follow_data })),
    }),
  );
  const names = () => screen.getAllByText(/^No\./).map(({ children }) => children[0]);
  expect(names()).toEqual(['No. 21', 'No. 22']);

  // Presses only the first button, which belongs to No. 21.
  for (const button of screen.getAllByRole('button', { name: 'Follow' }).slice(0, 1)) {
    await fireEvent.press(button);
  }
  // Confirms the follow. No. 21 drops out, and the limit of two is filled with the next follower,
  // No. 23.
  await act(async () => socket.answer('follow_users_with_ids', { new_following_user_ids: [21] }));
  expect(names()).toEqual(['No. 22', 'No. 23']);
});
