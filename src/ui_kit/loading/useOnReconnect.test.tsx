/*
 * Checks that a reconnection behind a covered page is remembered until the page gets focus, and
 * then acted on only once. A second screen, pushed onto a real navigation stack, covers the first
 * one, which stays mounted. The test drives the connection through the store and the delays
 * through fake time.
 */
import '@/testing/phone';
import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { putSlices, resetStore } from '@/testing/store';
import { advanceTime } from '@/testing/time';
import { useOnReconnect } from './useOnReconnect';

const Stack = createNativeStackNavigator();
const navigation = createNavigationContainerRef<ParamListBase>();
const cover = () => act(async () => navigation.dispatch(StackActions.push('Other')));
async function uncover() {
  await act(async () => navigation.dispatch(StackActions.pop()));
  // Longer than the 100 ms that the hook waits between focus and the callback.
  await advanceTime(500);
}

const retry = jest.fn();
function Failed() {
  useOnReconnect(retry);
  return null;
}

beforeEach(() => {
  resetStore();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('a page that was covered when the service came back acts on coming into view, once', async () => {
  await render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen component={Failed} name="Failed" />
        <Stack.Screen name="Other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await cover();
  // Passes the 2000 ms within which a connection counts as the one that was already opening at
  // mount.
  await advanceTime(5000);
  await act(async () => putSlices({ apiConnectionCount: 2 }));
  expect(retry).toHaveBeenCalledTimes(0);

  await uncover();
  expect(retry).toHaveBeenCalledTimes(1);
  await cover();
  await uncover();
  expect(retry).toHaveBeenCalledTimes(1);
});
