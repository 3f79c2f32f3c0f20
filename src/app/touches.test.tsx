// Tests touches on whole pages, where an enclosing list may steal a touch meant for a control.
import '@/testing/phone';
import '@/testing/audio';
import '@/testing/touches';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { setHomeSearchMode } from '@/core/appState/actions';
import { searchPageModes } from '@/core/constants/places';
import { dispatch, getState, store } from '@/core/store';
import { ShareToFeedAddNotePage } from '@/screens/compose/ShareToFeedAddNotePage';
import { EpisodeDetailsPage } from '@/screens/episode/EpisodeDetailsPage';
import { PageBoundary } from '@/screens/PageBoundary';
import { CreateListSheet } from '@/screens/profile/lists/CreateListSheet';
import { SearchTabPage } from '@/screens/search/SearchTabPage';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { advanceTime, withFakeClock } from '@/testing/time';
import { drag, showKeyboard, tap } from '@/testing/touches';

const Stack = createNativeStackNavigator();

async function open(page: ComponentType<never>, params = {}) {
  await render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator
          screenLayout={({ children }) => <PageBoundary name="Page">{children}</PageBoundary>}
        >
          <Stack.Screen component={page as never} initialParams={params} name="Page" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await advanceTime(1000);
}

withFakeClock();
withSignedInUser();
beforeEach(() => {
  serve({
    'v2/episode/details/': { body: { episode_id: 1, title: 'One' } },
    'v2/feed/create-feed-item': 'silent',
    'v2/search/usernames': { body: [{ user_id: 2, username: 'ann.b' }] },
  });
});

test.each([
  ['the first tap on "Cancel"', () => tap(screen.getByText('Cancel'))],
  ['a pull on its heading', () => drag(screen.getByText('Create Group'), { down: 150 })],
])('with the keyboard up, %s closes Create Group on the Search tab', async (_, touch) => {
  dispatch(setHomeSearchMode(searchPageModes.groups));
  await open(SearchTabPage);
  await act(() =>
    putSlices({ search: { ...getState().search, sonaveraRecommendedGroups: [{ group_id: 1 }] } }),
  );
  // The tab mounts one more card each frame.
  for (let card = 0; card < 6; card++) await advanceTime(100);
  await tap(screen.getByText('Create a group'));
  await showKeyboard();
  await touch();
  await advanceTime(1000);
  expect(screen.queryByText('Create Group')).toBeNull();
});

test.each([
  ['an episode’s page', EpisodeDetailsPage],
  ['the page for writing a review', ShareToFeedAddNotePage],
])('on %s, a mention and a star take the first tap, and the keyboard stays', async (_, page) => {
  await open(page, { episodeID: 1 });
  const box = screen.getByPlaceholderText('Write a review...');
  const keyboard = await showKeyboard();
  await fireEvent.changeText(box, '@an');
  await advanceTime(1000);
  await tap(screen.getByText('@ann.b'));
  expect(box).toHaveTextContent('@ann.b');

  await tap(screen.getByRole('radio', { name: '4 stars' }));
  expect(screen.getByRole('radio', { name: '4 stars' })).toBeChecked();
  expect(keyboard.isUp).toBe(true);
});

test('Android’s back key leaves the profile’s Create List sheet open', async () => {
  const close = jest.fn();
  await open(() => <CreateListSheet navigation={{ dispatch() {} }} onClose={close} visible />);
  await fireEvent(screen.getByText('Create List'), 'requestClose');
  expect(close).not.toHaveBeenCalled();
});
