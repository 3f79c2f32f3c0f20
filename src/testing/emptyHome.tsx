import {
  createNavigationContainerRef,
  getFocusedRouteNameFromRoute,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { navigablePages } from '@/core/navigation/routes';
import { store } from '@/core/store';
import { TabControllerPage } from '@/screens/home/TabControllerPage';

jest.mock('@/screens/home/pages', () =>
  Object.fromEntries(
    ['Feed', 'Library', 'Search', 'Alerts', 'Profile'].map((tab) => [tab, () => null]),
  ),
);

const Stack = createNativeStackNavigator();
const Empty = () => null;
const shell = navigablePages.tabController;

export const homeNavigation = createNavigationContainerRef<ParamListBase>();

/** Renders the home shell with empty tabs, and pushes these routes as empty pages. */
export async function openEmptyHome(...pages: string[]) {
  await render(
    <Provider store={store}>
      <NavigationContainer ref={homeNavigation}>
        <Stack.Navigator initialRouteName={shell} screenOptions={{ headerShown: false }}>
          {Object.values(navigablePages).map((name) => (
            <Stack.Screen
              component={name === shell ? TabControllerPage : Empty}
              key={name}
              name={name}
            />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  for (const page of pages) await act(() => homeNavigation.dispatch(StackActions.push(page)));
}

/** The selected tab, then the pages over it: "GroupPage groupID=5". */
export const shownRoutes = () =>
  homeNavigation.getRootState()?.routes.map((route) => {
    if (route.name === shell) return getFocusedRouteNameFromRoute(route);
    const params = Object.entries(route.params ?? {}).map((param) => param.join('='));
    return [route.name, ...params].join(' ');
  });
