/*
 * Tests the sign-up steps by rendering them against the real store, with the phone, the server and
 * the contact matching replaced by test doubles. Most cases prepare the store and the served
 * answers, press texts as a user would, then check the request bodies or the resulting state. The
 * last cases check the page tables directly, without rendering.
 */
import '@/testing/phone';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { BackHandler } from 'react-native';
import { Provider } from 'react-redux';
import { dispatch, getState, store } from '@/core/store';
import { analytics } from '@/platform/analytics';
import * as matching from '@/server/contacts/matching';
import { acceptInvitation, acceptLink, pendingAcceptance } from '@/state/account/invitation';
import { setDeepLinkingDetails, setUserIdsArray } from '@/state/account/OnboardingActionCreators';
import { phone, resetPhone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { resetStore, signIn } from '@/testing/store';
import { CreateProfilePage } from './CreateProfilePage';
import { pageOf } from './pageTables';
import { ContactFriendsStep } from './steps/ContactFriendsStep';
import { PermissionPromptStep } from './steps/PermissionPromptStep';
import { ShowsAndGroupsStep } from './steps/ShowsAndGroupsStep';

jest.mock('@/server/contacts/matching');

const show = (step: ReactElement) => render(<Provider store={store}>{step}</Provider>);
const press = async (text: string) => fireEvent.press(await screen.findByText(text));
const done = { body: { success: true } };

// The store and the simulated phone are shared by the whole module, so each case has to start from
// a reset of both.
beforeEach(() => {
  resetPhone();
  resetStore();
});

test('the back key acts as the arrow, unless another page is in front', async () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const logEvent = jest.spyOn(analytics, 'logEvent');
  const navigation = { dispatch: jest.fn(), isFocused: jest.fn(() => true) };
  // Calls the handler that was registered last, as steps may register a new one when they change.
  // The result is the handler's own: true means that it consumed the key, false passes the key on.
  const backKey = () =>
    act(async () => listen.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 }));
  serve({ 'check-user-exists': done });

  await show(<CreateProfilePage navigation={navigation} route={{ params: {} }} />);
  await fireEvent.changeText(screen.getByTestId('sign-up-phone-number'), '2015550123');
  await fireEvent.changeText(screen.getByTestId('sign-up-email'), 'nora@sonavera.example');
  await fireEvent.changeText(screen.getByTestId('sign-up-password'), 'secret');
  await press('Next');
  await fireEvent.changeText(await screen.findByTestId('sign-up-username'), 'nora@home');
  // An "@" in the username makes the field refuse the whole input, so it stays empty.
  expect(screen.getByTestId('sign-up-username').props.value).toBe('');

  // Only the next check reports that another page is in front. That press is passed on, the second
  // returns to the account step with its values intact, and the third leaves the sign-up.
  navigation.isFocused.mockReturnValueOnce(false);
  expect(await backKey()).toBe(false);
  expect(await backKey()).toBe(true);
  expect(screen.getByTestId('sign-up-email').props.value).toBe('nora@sonavera.example');
  expect(navigation.dispatch).not.toHaveBeenCalled();
  await backKey();
  expect(navigation.dispatch.mock.calls).toMatchObject([[{ type: 'POP' }]]);
  // The account event appears twice because returning to a step logs it again. The press that was
  // passed on logs nothing.
  expect(logEvent.mock.calls.flat()).toEqual([
    'Onboarding: Create Account',
    'Onboarding: Introduce yourself',
    'Onboarding: Create Account',
  ]);
});

// `found` is either the matched IDs or the reason why there are none. `kept` is what the store
// holds when the step advances, and undefined means that it must not advance. The store starts
// with [1], so [4] and [] both prove that the old IDs were replaced.
test.each([
  ['android', 'Allow', [4], [4]],
  ['ios', 'OK', 'no address book', []],
  ['ios', 'OK', 'no answer', undefined],
] as const)('contacts on %s: "%s" with %j goes on with %j', async (system, allow, found, kept) => {
  phone.system = system;
  dispatch(setUserIdsArray([1]));
  jest
    .mocked(matching.matchContacts)
    .mockResolvedValue(typeof found === 'string' ? found : [...found]);
  // Reads the store at the moment of the call, which proves that the IDs are saved before the step
  // advances, and not just eventually.
  const idsAtNext: number[][] = [];
  const onNext = () => idsAtNext.push(getState().onBoarding.userIDArray);
  await show(
    <PermissionPromptStep
      goToNextScreen={onNext}
      onDeclinePressed={jest.fn()}
      permissionType="CONTACTS"
    />,
  );
  await press(allow);
  expect(idsAtNext).toEqual(kept ? [kept] : []);
  // When the step doesn't advance, the dialog returns so that the user can retry.
  expect(screen.queryByText(allow) !== null).toBe(!kept);
});

test('the people who are shown are followed, however the details are ordered', async () => {
  signIn();
  dispatch(setUserIdsArray([1, 2, 3]));
  // User 1 gets no details and the others arrive in reverse order. The tiles are therefore 3 and
  // 2, both selected. Pressing "Friend 2" deselects it, which leaves [3] to follow. A mix-up by
  // position, or following by the stored IDs, would send other numbers.
  const details = [3, 2].map((user_id) => ({ user_id, user_real_name: `Friend ${user_id}` }));
  const received = serve({
    'v2/user/simplified-details-multiple': { body: details },
    'v2/user/follow-multiple-users': done,
  });
  const onNext = jest.fn();
  await show(<ContactFriendsStep goToNextPage={onNext} notifiedUsers={new Set()} />);
  await press('Friend 2');
  await press('Next');
  await waitFor(() => expect(onNext).toHaveBeenCalled());
  expect(received.at(-1)?.body).toBe('{"followee_ids":[3]}');
});

test.each([
  ['SHOWS', 'podcast/get-podcasts', 'podcast/subscribe-to-podcasts', '{"podcast_ids":[2]}'],
  ['GROUPS', 'groups/get-groups', 'groups/join-multiple-groups', '{"group_ids":[2]}'],
] as const)('the selected %s are taken', async (type, list, take, body) => {
  signIn();
  // Each row carries the field names of both shows and groups, so the same rows serve both cases.
  const rows = [1, 2].map((id) => ({
    podcast_id: id,
    group_id: id,
    title: `No. ${id}`,
    name: `No. ${id}`,
  }));
  const received = serve({
    [`v2/${list}-based-on-interests`]: { body: rows },
    [`v2/${take}`]: done,
  });
  const onNext = jest.fn();
  await show(<ShowsAndGroupsStep goToNextPage={onNext} recommendationType={type} />);
  await press('No. 2');
  await press('Done');
  await waitFor(() => expect(onNext).toHaveBeenCalled());
  expect(received.find(({ path }) => path.endsWith(take))?.body).toBe(body);
});

test('an invitation is tried until it is accepted, and no further', async () => {
  signIn();
  dispatch(setDeepLinkingDetails('profile', '4'));
  // The first request fails and the second succeeds. Further requests would succeed too, so only
  // the counts below reveal a superfluous one.
  const answers = [{ status: 500 }, done];
  const received = serve({ 'v2/user/follow-multiple-users': () => answers.shift() ?? done });
  // Two simultaneous calls must share one request. Its failure leaves the invitation open, so the
  // next call sends the second request, and the call after that sends none.
  await Promise.all([acceptInvitation(), acceptInvitation()]);
  expect(received).toHaveLength(1);
  await acceptInvitation();
  await acceptInvitation();
  expect(received).toHaveLength(2);

  // The home screen opens the same link next. After that it is a new invitation.
  const requests = [];
  for (let opened = 0; opened < 2; opened++) {
    acceptLink('profile', 4);
    await pendingAcceptance('profile', 4);
    requests.push(received.filter(({ path }) => path.includes('follow-multiple')).length);
  }
  // The first opening adds no request to the two already sent, and the second opening adds one.
  expect(requests).toEqual([2, 3]);
});

test.each([
  ['listener', ['contactsPermission', 'suggestions', 'interests', 'notifications']],
  ['podcaster', ['claim', 'indie', 'contacts', 'suggestions', 'interests', 'notifications']],
] as const)('a %s who skips every step passes %j', (userType, expected) => {
  // Follows `skipToIndex` until a page has none. For a podcaster the page numbers are 4, 5, 7, 8,
  // 9 and 10.
  const stepsFrom = (pageIndex: number): string[] => {
    const { renderComponentId, skipToIndex } = pageOf(userType, pageIndex);
    return [renderComponentId, ...(skipToIndex ? stepsFrom(skipToIndex) : [])];
  };
  expect(stepsFrom(4)).toEqual(expected);
});

// Skipping the indie step jumps over page 6, so the case above never reaches the contacts
// permission. Here page 6 has to lead to page 8, past the contacts on page 7.
test('a podcaster who skips the contacts permission skips the contacts too', () => {
  const { renderComponentId, skipToIndex = 0 } = pageOf('podcaster', 6);
  expect(renderComponentId).toBe('contactsPermission');
  expect(pageOf('podcaster', skipToIndex).renderComponentId).toBe('suggestions');
});
