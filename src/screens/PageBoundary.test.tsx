/*
 * Opens a tab whose component throws, inside a navigator that wraps each screen in a PageBoundary
 * through `screenLayout`. The test then checks that the error reaches the crash reports, and that
 * the fallback's Back button leads to the tab that still works.
 */
import '@/testing/phone';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from '@/core/text/Text';
import { crashReports } from '@/platform/crashReports';
import { PageBoundary } from './PageBoundary';

const Tab = createBottomTabNavigator();

const Sound = () => <Text>All is well</Text>;
function Broken(): never {
  throw new Error('No such field');
}

test('a crashed tab is reported, and goes back to the initial tab', async () => {
  // React logs errors caught by a boundary to `console.error`, which would clutter the test
  // output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const report = jest.spyOn(crashReports, 'report');
  await render(
    <NavigationContainer>
      <Tab.Navigator
        screenLayout={({ children, route }) => (
          <PageBoundary name={route.name}>{children}</PageBoundary>
        )}
        screenOptions={({ route }) => ({ headerShown: false, tabBarButtonTestID: route.name })}
      >
        <Tab.Screen component={Sound} name="Search" />
        <Tab.Screen component={Broken} name="Feed" />
      </Tab.Navigator>
    </NavigationContainer>,
  );
  // Tab screens mount lazily, so Broken renders for the first time, and throws, on this press.
  await fireEvent.press(screen.getByTestId('Feed'));
  expect(screen.getByText(/^Oops looks like something went wrong!/)).toBeVisible();
  // Exactly one report with one argument; `toEqual` compares errors by message, not by identity.
  expect(report.mock.calls).toEqual([[new Error('No such field')]]);

  await fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(screen.getByText('All is well')).toBeVisible();
});
