import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import Toast from 'react-native-toast-message';
import { Provider } from 'react-redux';
import { setHomeSearchMode } from '@/core/appState/actions';
import { searchPageModes } from '@/core/constants/places';
import { settings } from '@/core/settings';
import { dispatch, getState, store } from '@/core/store';
import { setClearSearchTrigger } from '@/state/discovery/SearchActionCreators';
import { pullToRefresh } from '@/testing/pullToRefresh';
import { pathsOf, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { advanceTime, withFakeClock } from '@/testing/time';
import * as storedLists from '../discovery/storedLists';
import { splitByTerm } from './results/SearchSuggestionRow';
import { SearchTabPage } from './SearchTabPage';

const directory = `${settings.directoryLink}search`;
const episodes = 'v2/search/search-episodes-title-description';

const openPage = (navigation = { dispatch: jest.fn() }) =>
  render(
    <Provider store={store}>
      <SearchTabPage navigation={navigation} />
    </Provider>,
  );
const field = () => screen.getByRole('searchbox');
const type = (text: string) => fireEvent.changeText(field(), text);

withFakeClock();
withSignedInUser();

test('a term is searched once, when it has settled; it needs no websocket', async () => {
  const results = [{ collectionId: 1, collectionName: 'Deep Kitchen' }];
  const title_matches = [{ episode_id: 5, title: 'Onions', parent_podcast_title: 'Deep Kitchen' }];
  const received = serve({
    [directory]: { body: { results } },
    [episodes]: { body: { title_matches } },
  });
  const searches = () =>
    pathsOf(received).filter((path) => path === directory || path === episodes);
  await openPage();

  for (const text of ['d', 'de', 'deep']) {
    await type(text);
    await advanceTime(299);
  }
  expect(searches()).toEqual([]);
  await type('deep ');
  await advanceTime(1);
  expect(screen.getByRole('button', { name: 'Deep Kitchen' })).toBeVisible();

  // The keyboard's search key shows the full results for the same term, and skips the debounce for
  // a new one.
  await fireEvent(field(), 'submitEditing');
  expect(screen.getByText('Onions')).toBeVisible();
  expect(searches()).toEqual([directory, episodes]);
  await type('kitchen');
  await fireEvent(field(), 'submitEditing');
  expect(searches()).toHaveLength(4);

  await act(() => dispatch(setClearSearchTrigger(true)));
  expect(field().props.value).toBe('');
  expect(screen.queryByText('Onions')).toBeNull();
  expect(getState().search.clearSearchTrigger).toBe(false);
  await advanceTime(1000);
  expect(searches()).toHaveLength(4);
});

test('twenty shows are suggested, and "View all" leads to fifteen', async () => {
  const results = Array.from({ length: 30 }, (_, index) => ({
    collectionId: index + 1,
    collectionName: `Deep ${index + 1}`,
  }));
  serve({ [directory]: { body: { results } }, [episodes]: { body: {} } });
  const navigation = { dispatch: jest.fn() };
  await openPage(navigation);
  await type('deep');
  await advanceTime(300);
  expect(screen.getAllByRole('button', { name: /^Deep/ })).toHaveLength(20);

  await fireEvent(field(), 'submitEditing');
  await fireEvent.press(screen.getByRole('button', { name: 'View all: Shows' }));
  expect(navigation.dispatch.mock.lastCall?.[0]).toHaveProperty(
    'payload.params.podcastResults.length',
    15,
  );
});

/** Milliseconds from a render to its paint. */
const aFrame = 20;

test('what a mode has to offer is loaded when it is first shown', async () => {
  const received = serve({});
  const newPaths = () => pathsOf(received.splice(0));
  await openPage();
  await advanceTime(aFrame);
  expect(newPaths()).toHaveLength(8);

  const show = async (mode: number) => {
    await act(() => dispatch(setHomeSearchMode(mode)));
    await advanceTime(aFrame);
    return newPaths();
  };
  expect(await show(searchPageModes.people)).toContain('v2/search/friends-of-friends/');
  expect(await show(searchPageModes.groups)).toHaveLength(5);
  expect(await show(searchPageModes.people)).toEqual([]);
  expect(await show(searchPageModes.podcasts)).toEqual([]);
});

test('a failed pull to refresh says so, since the cards keep their rows', async () => {
  const toast = jest.spyOn(Toast, 'show').mockImplementation(() => {});
  serve({ 'v2/search/recommended-for-user': { body: [{ episode_id: 5, title: 'Onions' }] } });
  await openPage();
  await advanceTime(20 * aFrame);
  await pullToRefresh();
  expect(toast).not.toHaveBeenCalled();

  serve({});
  await pullToRefresh();
  expect(toast).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Onions')).toBeVisible();
});

test('typing in the search bar re-renders no card', async () => {
  serve({ 'v2/search/recommended-for-user': { body: [{ episode_id: 5, title: 'Onions' }] } });
  const cardRendered = jest.spyOn(storedLists, 'useStoredList');
  await openPage();
  await advanceTime(20 * aFrame);
  expect(cardRendered).toHaveBeenCalled();

  cardRendered.mockClear();
  for (const text of ['d', 'de', 'dee']) await type(text);
  expect(screen.getByText('Onions')).toBeVisible();
  expect(cardRendered).not.toHaveBeenCalled();
});

test.each([
  ["Child's Play", 'child’s', ['', "Child's", ' Play']],
  ['Abba and AB', 'ab', ['', 'Ab', 'ba and ', 'AB', '']],
  ['What? (Why)', '? (', ['What', '? (', 'Why)']],
  ['İstanbul by Night', 'NIGHT', ['İstanbul by ', 'Night', '']],
  ['Deep Sea', '', ['Deep Sea']],
])('the runs of %j for %j', (title, term, runs) => {
  expect(splitByTerm(title, term)).toEqual(runs);
});
