import '@/testing/phone';
import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard, StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { setSentryRouterInstruement } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { KeyboardDismissView } from './KeyboardDismissView';
import { PageContainer } from './PageContainer';
import { ScreenWrapper } from './ScreenWrapper';

const icon = 1;

const Stack = createNativeStackNavigator();
const navigation = createNavigationContainerRef<ParamListBase>();

const Home = () => (
  <Stack.Navigator>
    <Stack.Screen component={PageContainer} name="Feed" />
    <Stack.Screen name="Group">{() => <ScreenWrapper>{null}</ScreenWrapper>}</Stack.Screen>
    <Stack.Screen component={PageContainer} name="Settings" />
  </Stack.Navigator>
);

test('the crash reporter hears of each page that opens over another', async () => {
  const reported: string[] = [];
  setSentryRouterInstruement({ routeChanged: (...change) => reported.push(change.join(': ')) });
  await render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen component={Home} name="home" />
        <Stack.Screen component={PageContainer} name="onboarding" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const go = (action: NavigationAction) => act(() => navigation.dispatch(action));

  await go(StackActions.push('Group'));
  await go(StackActions.push('Settings'));
  expect(reported).toEqual(['Group: navigation', 'Settings: navigation']);
  await go(StackActions.pop(2));
  expect(reported).toHaveLength(2);

  await go(CommonActions.navigate('onboarding'));
  expect(reported[2]).toBe('onboarding: navigation');
  await go(CommonActions.reset({ index: 0, routes: [{ name: 'home' }] }));
  expect(reported).toHaveLength(3);
});

test("the frames keep clear of the system's bars", async () => {
  await render(
    <SafeAreaInsetsContext value={{ top: 47, bottom: 34, left: 0, right: 0 }}>
      <PageContainer headerBgColour="red" />
      <ScreenWrapper safeAreaBottomColor="blue" safeAreaTopColor="green">
        {null}
      </ScreenWrapper>
    </SafeAreaInsetsContext>,
  );
  const strips = screen.container
    .queryAll(({ props }) => StyleSheet.flatten(props.style)?.height !== undefined)
    .map(({ props }) => StyleSheet.flatten(props.style));
  expect(strips).toEqual([
    { backgroundColor: 'red', height: 47 },
    { backgroundColor: 'green', height: 47 },
    { backgroundColor: 'blue', height: 34, marginBottom: -34 },
  ]);
});

test('a silent frame is only its content', async () => {
  await render(
    <PageContainer silent>
      <Text>Content</Text>
    </PageContainer>,
  );
  expect(screen.toJSON()).toMatchObject({ type: 'Text' });
});

test('ScreenWrapper has buttons only beside a title', async () => {
  const goBack = jest.fn();
  const props = { headerDescription: 'All of them', leftButton: { icon, func: goBack } };
  await render(<ScreenWrapper {...props}>{null}</ScreenWrapper>);
  expect(screen.queryByRole('button')).toBeNull();
  expect(screen.getByText('All of them').props.numberOfLines).toBe(2);

  await screen.rerender(
    <ScreenWrapper {...props} descriptionNoLimit headerTitle="Reviews">
      {null}
    </ScreenWrapper>,
  );
  await fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(screen.getByText('All of them').props.numberOfLines).toBeUndefined();
});

test('a tap beside the fields closes the keyboard', async () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  await render(
    <KeyboardDismissView>
      <Text>Beside</Text>
    </KeyboardDismissView>,
  );
  await fireEvent.press(screen.getByText('Beside'));
  expect(dismiss).toHaveBeenCalled();
});
