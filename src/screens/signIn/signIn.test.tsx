import '@/testing/phone';
import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import Toast from 'react-native-toast-message';
import { Provider } from 'react-redux';
import { setTopLevelNavigator } from '@/core/navigation';
import { dispatch, store } from '@/core/store';
import { getItem, KEYS } from '@/server/LocalDataManager';
import { setDeepLinkingDetails } from '@/state/account/OnboardingActionCreators';
import { phone, resetPhone } from '@/testing/phone';
import { renderPage } from '@/testing/renderPage';
import { delayResponses, pathsOf, serve } from '@/testing/service';
import { putSlices, resetStore } from '@/testing/store';
import { LoginFields } from '@/ui_kit/fields/LoginFields';
import { ForgotPasswordPage } from './ForgotPasswordPage';
import { GroupWelcomePage } from './GroupWelcomePage';
import { IntroductionPage } from './IntroductionPage';
import { Legal } from './Legal';
import { NotificationsCheckPage } from './NotificationsCheckPage';
import { SignIn } from './SignIn';
import { AccountStep } from './signUp/steps/AccountStep';
import { UserWelcomePage } from './UserWelcomePage';

const navigation = { dispatch: jest.fn() };
const opened = () => navigation.dispatch.mock.calls.map(([{ payload }]) => payload);

beforeEach(() => {
  resetPhone();
  resetStore();
  navigation.dispatch.mockClear();
  const root = { ...navigation, getRootState: () => ({ key: 'root' }) };
  setTopLevelNavigator(root as unknown as NavigationContainerRef<ParamListBase>);
});

test.each([
  ['group', 'GroupWelcomePage'],
  ['profile', 'UserWelcomePage'],
  ['episode', 'CreateProfilePage'],
  [null, 'CreateProfilePage'],
])('a sign-up with an opened link to a %s begins at %s', async (deepLinkType, name) => {
  jest.useFakeTimers();
  await render(
    <Provider store={store}>
      <IntroductionPage navigation={navigation} route={{ params: {} }} />
    </Provider>,
  );
  // The link may be opened after the page has mounted.
  await act(() => putSlices({ onBoarding: { ...store.getState().onBoarding, deepLinkType } }));
  await fireEvent.press(screen.getByTestId('create-an-account'));
  expect(opened()).toEqual([{ name, params: {} }]);
  await screen.unmount();
  jest.advanceTimersByTime(1000);
  jest.useRealTimers();
});

test.each([
  ['group', GroupWelcomePage, 'You have been invited to the group Owls', 'profile'],
  ['profile', UserWelcomePage, "You're Omar's friend!", 'group'],
] as const)(
  'the welcome page of a %s outlasts a link of another kind',
  async (kind, Page, text, other) => {
    const received = serve({
      'v2/groups/simplified-details': { body: { group_id: 4, name: 'Owls' } },
      'v2/user/simplified-details': { body: { user_id: 4, user_real_name: 'Omar' } },
    });
    dispatch(setDeepLinkingDetails(kind, 4));
    await render(
      <Provider store={store}>
        <Page navigation={navigation} route={{ params: {} }} />
      </Provider>,
    );
    await screen.findByText(text);
    await act(() => dispatch(setDeepLinkingDetails(other, 5)));
    expect(screen.getByText(text)).toBeVisible();
    expect(received).toHaveLength(1);
    expect(store.getState().onBoarding).toMatchObject({ deepLinkType: other, deepLinkID: 5 });
  },
);

describe('the account step', () => {
  const details = {
    phoneNumber: '2015550123',
    phoneCountryCode: '1',
    email: 'new@sonavera.example',
    password: 'secret',
  };
  const taken = 'Email already registered!';
  const email = () => screen.getByTestId('sign-up-email');
  const next = () => screen.getByTestId('sign-up-next-button');

  const open = async (prevDetails = {}) => {
    const onNextPressed = jest.fn();
    await render(
      <AccountStep
        navigation={navigation}
        onNextPressed={onNextPressed}
        prevDetails={prevDetails}
      />,
    );
    return onNextPressed;
  };

  test('goes on once all fields are right and the address is free', async () => {
    const received = serve({ 'check-user-exists': { body: { success: true } } });
    const onNextPressed = await open();
    await fireEvent.changeText(screen.getByTestId('sign-up-phone-number'), '(201) 555-0123');
    await fireEvent.changeText(email(), 'New@Sonavera.Example');
    await fireEvent.changeText(screen.getByTestId('sign-up-password'), 'se cret');
    expect(screen.getByText('The password can not contain spaces')).toBeTruthy();
    await fireEvent.press(next());
    expect(received).toEqual([]);

    await fireEvent.changeText(screen.getByTestId('sign-up-password'), 'secret');
    await fireEvent.press(next());
    await waitFor(() =>
      expect(onNextPressed.mock.calls).toEqual([[{ ...details, phoneCountryID: 'US' }]]),
    );
    expect(received[0]?.body).toEqual({ username: 'new@sonavera.example' });
  });

  test.each([
    ['taken', { body: { success: false } }, true, 0],
    ['taken, which is all that an empty record says', { body: {} }, true, 0],
    ['not to be had', 'unreachable', false, 1],
  ] as const)('stays when the address is %s', async (_, answer, isTaken, alerts) => {
    serve({ 'check-user-exists': answer });
    const onNextPressed = await open(details);
    await fireEvent.press(next());
    // The button's title returns when the request has finished.
    await screen.findByText('Next');
    expect(screen.queryByText(taken) !== null).toBe(isTaken);
    expect(phone.alerts).toHaveLength(alerts);
    expect(onNextPressed).not.toHaveBeenCalled();

    await fireEvent.changeText(email(), 'other@sonavera.example');
    expect(screen.queryByText(taken)).toBeNull();
  });
});

test.each([
  ['an address without an account', { body: { success: false } }, /^No user account/],
  ['a server that is down', { status: 500 }, /^Oops/],
] as const)('the reset of %s is told as such', async (_, answer, message) => {
  serve({ 'reset-password': answer });
  const email = 'Nobody@sonavera.example';
  await render(<ForgotPasswordPage navigation={navigation} route={{ params: { email } }} />);
  await fireEvent.press(screen.getByText('Send instructions'));
  await waitFor(() => expect(phone.alerts).toEqual([expect.stringMatching(message)]));
  expect(screen.getByText('Send instructions')).toBeTruthy();
  expect(opened()).toEqual([]);
});

test('a new password is reported together with its validity', async () => {
  const onChange = jest.fn();
  await render(<LoginFields newPasswordMechanism onChange={onChange} signingIn />);
  await fireEvent.changeText(screen.getByTestId('sign-up-password'), 'short');
  await fireEvent.changeText(screen.getByTestId('sign-up-password'), 'longer');
  expect(onChange.mock.calls).toEqual([
    [undefined, 'password', 'short', false],
    [undefined, 'password', 'longer', true],
  ]);
  expect(screen.queryByText('Forgot Password?')).toBeNull();
});

describe('a sign-in', () => {
  beforeEach(() => {
    serve({
      'o/token/': { body: { access_token: 'her-token', refresh_token: 'her-refresh' } },
      'extend-access-token': { body: { success: true, extend_time_in_days: 30 } },
      'downnload-user-data': { body: { success: true, user: { id: 1 }, user_profile: { id: 7 } } },
    });
  });
  const logIn = async () => {
    const email = 'dana@sonavera.example';
    await renderPage(<SignIn navigation={navigation} route={{ params: { email } }} />);
    const typed = { nativeEvent: { text: 'her password' } };
    await fireEvent(screen.getByTestId('login-password'), 'change', typed);
    await fireEvent.press(screen.getByTestId('login-next-button'));
  };

  test('leaves no sign-in page to go back to', async () => {
    await logIn();
    await waitFor(() => expect(opened()).toHaveLength(1));
    const prompt = { name: 'NotificationsCheckPage' };
    expect(opened()).toMatchObject([
      { routes: [{ name: 'Onboarding', state: { routes: [prompt] } }] },
    ]);
  });

  test('ends without a word after Back', async () => {
    const toast = jest.spyOn(Toast, 'show');
    const respond = delayResponses('o/token/');
    await logIn();
    await screen.unmount();
    respond();
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect([toast.mock.calls, phone.alerts, opened()]).toEqual([[], [], []]);
  });
});

test.each([
  ['a push token', 'Allow notifications'],
  ['no push token in 5 s', 'Allow notifications'],
  ['no wish for notifications', 'Skip for now'],
])('with %s it goes home, once', async (reason, choice) => {
  jest.useFakeTimers();
  await render(<NotificationsCheckPage />);
  await fireEvent.press(screen.getByText(choice));
  if (reason === 'a push token') await act(() => phone.push?.onRegister({ token: 'her:phone' }));
  if (reason === 'no push token in 5 s') {
    await act(() => jest.advanceTimersByTime(4999));
    expect(opened()).toEqual([]);
  }
  await act(() => jest.advanceTimersByTime(5000));
  jest.useRealTimers();
  expect(opened()).toMatchObject([{ routes: [{ name: 'Home' }] }]);
  expect(await getItem(KEYS.NOTIFICATION_PROMPT)).toBe('true');
});

test('a legal text is fetched when it is first shown, and again after a failure', async () => {
  const answers = [{ status: 500 }, { status: 500 }, { body: { data: 'The terms' } }];
  const received = serve({
    'v2/legal/tos': () => answers.shift() ?? 'unreachable',
    'v2/legal/privacy': { body: { data: 'Your privacy' } },
  });
  await render(<Legal navigation={navigation} route={{ params: { initial: 'terms' } }} />);
  await fireEvent.press(await screen.findByText('Try again'));
  await screen.findByText('Try again');

  await fireEvent.press(screen.getByText('Privacy policy'));
  expect(await screen.findByText('Your privacy')).toBeTruthy();
  await fireEvent.press(screen.getByText('Terms of use'));
  expect(await screen.findByText('The terms')).toBeTruthy();
  await fireEvent.press(screen.getByText('Privacy policy'));
  expect(screen.getByText('Your privacy')).toBeTruthy();
  expect(pathsOf(received)).toEqual(
    ['tos', 'tos', 'privacy', 'tos'].map((text) => `v2/legal/${text}`),
  );
});
