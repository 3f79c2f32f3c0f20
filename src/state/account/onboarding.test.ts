import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import * as onboarding from './OnboardingActionCreators';

withSignedInUser();

const state = () => getState().onBoarding;
const groupsPath = 'v2/groups/get-groups-based-on-interests';

test.each([
  [
    'the group that invites',
    () => onboarding.getGroupDetails('a&b'),
    'GET groups/simplified-details?groupId=a%26b',
  ],
  ['the person', () => onboarding.getUserDetails(8), 'GET user/simplified-details?userId=8'],
  [
    'people of the address book',
    () => onboarding.getMultipleUsers([8]),
    'POST user/simplified-details-multiple {"user_ids":[8]}',
  ],
  [
    'following',
    () => onboarding.followMultipleUsers([8]),
    'POST user/follow-multiple-users {"followee_ids":[8]} as her',
  ],
  [
    'interests',
    () => onboarding.selectUserInterests({ user_interest_tags: ['comedy'] }),
    'POST user/select-user-interests {"user_interest_tags":["comedy"]} as her',
  ],
  [
    'subscribing',
    () => onboarding.subscribeToPodcasts([1, 2]),
    'POST podcast/subscribe-to-podcasts {"podcast_ids":[1,2]} as her',
  ],
  [
    'joining',
    () => onboarding.joinMultipleGroups([5]),
    'POST groups/join-multiple-groups {"group_ids":[5]} as her',
  ],
])('what goes out for %s', async (_, creator, expected) => {
  const received = serve({});
  await dispatch(creator());
  const [request] = received;
  const parts = [request?.method, request?.path.replace('v2/', ''), request?.body];
  if (request?.headers.DjangoAuth === 'Bearer her-token') parts.push('as her');
  expect(parts.filter(Boolean).join(' ')).toBe(expected);
});

test('an invitation is loaded for as long as its link is pending', async () => {
  serve({ 'v2/groups/simplified-details': { body: { group_id: 5 } } });
  dispatch(onboarding.setDeepLinkingDetails('podcast', 5));
  await dispatch(onboarding.getGroupDetails(5));
  expect(state()).toMatchObject({ deepLinkType: 'group', groupDetailsObject: { group_id: 5 } });

  dispatch(onboarding.useDeepLinkingForFollow());
  expect(state()).toMatchObject({ deepLinkType: null, deepLinkID: 5 });

  const late = dispatch(onboarding.getGroupDetails(5));
  dispatch(onboarding.setDeepLinkingDetails('profile', 8));
  await late;
  expect(state()).toMatchObject({ deepLinkType: 'profile', deepLinkID: 8, groupDetailsObject: {} });
});

test('suggestions come as one longer list each time', async () => {
  const rows = [{ group_id: 5 }];
  const received = serve({ [groupsPath]: { body: rows } });
  await dispatch(onboarding.getTrendingGroups());
  await Promise.all([
    dispatch(onboarding.getMoreTrendingGroups()),
    dispatch(onboarding.getMoreTrendingGroups()),
  ]);
  expect(state()).toMatchObject({
    groupsDetailsArray: rows,
    groupsLimit: 42,
    loadingGroups: false,
  });

  serve({ [groupsPath]: refusal });
  const again = dispatch(onboarding.getTrendingGroups());
  expect(state()).toMatchObject({ groupsLimit: 21, loadingGroups: true });
  await again;
  expect(state()).toMatchObject({ groupsDetailsArray: rows, loadingGroups: false });
  expect(received.map(({ path }) => path.split('=')[1])).toEqual(['21', '42', '42']);
});

test('newly found people replace the earlier ones, even while those are loading', async () => {
  serve({ 'v2/user/simplified-details-multiple': { body: [{ user_id: 8 }] } });
  dispatch(onboarding.setUserIdsArray([8]));
  await dispatch(onboarding.getMultipleUsers([8]));
  expect(state().userDetailsArray).toEqual([{ user_id: 8 }]);

  const late = dispatch(onboarding.getMultipleUsers([8]));
  dispatch(onboarding.setUserIdsArray([9]));
  await late;
  expect(state()).toMatchObject({ userDetailsArray: [], loadingUsers: false });
});

test('two failed changes of the indie status are both rolled back', async () => {
  serve({ 'v2/user/toggle-indie': 'unreachable' });
  await Promise.all([
    dispatch(onboarding.toggleUsersIndiePodcasterStatus(false)),
    dispatch(onboarding.toggleUsersIndiePodcasterStatus(true)),
  ]);
  expect(state().isIndiePodcaster).toBe(true);
});

test.each([
  ['accepted', {}, false],
  ['refused', refusal, true],
  ['not sent', 'unreachable', true],
] as const)(
  'the choice of an independent podcaster shows at once, and is %s',
  async (_, answer, after) => {
    const received = serve({ 'v2/user/toggle-indie': answer });
    const choice = dispatch(onboarding.toggleUsersIndiePodcasterStatus(false));
    expect(state().isIndiePodcaster).toBe(false);
    await choice;
    expect(state().isIndiePodcaster).toBe(after);
    expect(received[0]?.path).toBe('v2/user/toggle-indie?is_indie=false');
  },
);
