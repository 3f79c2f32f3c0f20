import '@/testing/phone';
import '@/testing/audio';
import { render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import type { NavigationHandle } from '@/core/navigation';
import { store } from '@/core/store';
import { phone } from '@/testing/phone';
import { withSignedInUser } from '@/testing/signedIn';
import { ProfileHeader } from './header/ProfileHeader';
import { PlaylistRowCard } from './lists/PlaylistRowCard';
import type { Profile } from './useProfile';

const navigation = {} as NavigationHandle;
const nothing = () => {};
const draw = (element: ReactElement) => render(<Provider store={store}>{element}</Provider>);

const drawHeader = (profile: Profile | undefined, isOwnAccount = false) =>
  draw(
    <ProfileHeader
      isOwnAccount={isOwnAccount}
      isPodcaster={profile?.user_type === 'podcaster'}
      isTab={false}
      navigation={navigation}
      onSheet={nothing}
      onView={nothing}
      profile={profile}
      userID={4}
      view="Feed"
    />,
  );

withSignedInUser();

const tip_jars = [{ service_type: 'Patreon', url: 'https://tips.example/lena' }];
const podcaster = { user_type: 'podcaster', has_tip_jar: true } as const;

test.each<['android' | 'ios', 'own' | 'other', Profile, string[]]>([
  ['android', 'own', { user_type: 'listener' }, ['Edit profile', 'Find Friends']],
  ['android', 'own', { user_type: 'none' }, ['Edit profile']],
  ['android', 'own', podcaster, ['Edit profile', 'Add tip jar']],
  ['android', 'own', { ...podcaster, tip_jars }, ['Edit profile', 'Edit tip jar']],
  ['ios', 'own', { ...podcaster, tip_jars }, ['Edit profile']],
  ['android', 'other', { ...podcaster, tip_jars }, ['Follow', 'Leave Tip']],
  ['android', 'other', { ...podcaster, tip_jars: [] }, ['Follow']],
  ['android', 'other', { ...podcaster, tip_jars, has_tip_jar: false }, ['Follow']],
  ['ios', 'other', { ...podcaster, tip_jars }, ['Follow']],
])('the buttons on %s, in the %s profile %j', async (system, whose, profile, titles) => {
  phone.system = system;
  await drawHeader(profile, whose === 'own');
  const shown = screen.getAllByText(/^(Edit|Add|Find|Leave) |^Follow$/);
  expect(shown.map(({ children }) => children.join(''))).toEqual(titles);
});

test('while a profile is loading, only the back button can be pressed', async () => {
  await drawHeader(undefined);
  expect(screen.getAllByText('---')).toHaveLength(3);
  expect(screen.getAllByRole('button', { disabled: false })).toEqual([
    screen.getByLabelText('Back'),
  ]);
});

test.each([
  ['A', 'Host of A'],
  ['AB', 'Host of A & B'],
  ['ABC', 'Host of A, B & C'],
])('the shows %s read "%s"', async (titles, line) => {
  await drawHeader({
    claimed_podcasts: [...titles].map((title, podcast_id) => ({ podcast_id, title })),
  });
  expect(screen.getByText(line)).toBeVisible();
});

test.each([
  [{ episode_count: 3, total_time: 3900 }, '3 Episodes • 1 hr 5 min'],
  [{ episode_count: 1, total_time: 45 }, '1 Episode • 45sec'],
  [{ show_count: 2 }, undefined],
])('a list of %j counts %s', async (totals, line) => {
  await draw(<PlaylistRowCard list={{ id: 1, ...totals }} onOpen={nothing} onShare={nothing} />);
  expect(screen.queryByText(/Episode/)?.children.join('')).toBe(line);
});
