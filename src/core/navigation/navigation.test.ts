import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { goBackPage, gotoPage, navigateToRootPage, openPage, setTopLevelNavigator } from '.';

const handle = () => ({ dispatch: jest.fn() });
const topLevel = () => {
  const navigator = { ...handle(), getRootState: () => ({ key: 'root' }) };
  setTopLevelNavigator(navigator as unknown as NavigationContainerRef<ParamListBase>);
  return navigator;
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.runAllTimers();
  jest.useRealTimers();
  setTopLevelNavigator(null);
});

test('a double tap opens one page, and a response can still open another', () => {
  const navigation = handle();
  gotoPage('GroupPage', { groupID: 1 }, false, navigation);
  jest.advanceTimersByTime(999);
  gotoPage('GroupPage', { groupID: 2 }, false, navigation);
  openPage('GroupMembersPage', { groupId: 1 }, navigation);
  jest.advanceTimersByTime(1);
  gotoPage('GroupPage', { groupID: 3 }, true, navigation);
  expect(navigation.dispatch.mock.calls).toMatchObject([
    [{ type: 'PUSH', payload: { name: 'GroupPage', params: { groupID: 1 } } }],
    [{ type: 'PUSH', payload: { name: 'GroupMembersPage' } }],
    [{ type: 'RESET', payload: { index: 0, routes: [{ name: 'GroupPage' }] } }],
  ]);
});

test('goes back through the given handle, else through the top-level navigator', () => {
  goBackPage(2);
  const top = topLevel();
  const navigation = handle();
  goBackPage(1, navigation);
  goBackPage(2);
  expect(navigation.dispatch).toHaveBeenCalledWith({ type: 'POP', payload: { count: 1 } });
  expect(top.dispatch.mock.calls).toEqual([[{ type: 'POP', payload: { count: 2 } }]]);
});

test('a page that has been left or covered pops nothing', () => {
  const top = topLevel();
  const navigation = { ...handle(), isFocused: () => false };
  goBackPage(1, navigation);
  expect([...navigation.dispatch.mock.calls, ...top.dispatch.mock.calls]).toEqual([]);
});

test('a reset replaces the root stack, whatever is open inside it', () => {
  const { dispatch } = topLevel();
  navigateToRootPage('Home', 'TabControllerPage', {}, true);
  navigateToRootPage('Onboarding', null, {}, true);
  expect(dispatch.mock.calls).toMatchObject([
    [
      {
        target: 'root',
        payload: { routes: [{ state: { routes: [{ name: 'TabControllerPage' }] } }] },
      },
    ],
    [{ target: 'root', payload: { routes: [{ name: 'Onboarding' }] } }],
  ]);
});

test('a route can only be opened with what it takes', () => {
  const navigation = handle();
  // @ts-expect-error: `episodeID` is missing
  openPage('EpisodeDetailsPage', {}, navigation);
  // @ts-expect-error: the show's id is missing
  gotoPage('PodcastDetailsPage', { episodeID: 1 }, false, navigation);
  // @ts-expect-error: this route has no params
  navigateToRootPage('Home', 'SettingsPage', { userID: 1 }, true);
});
