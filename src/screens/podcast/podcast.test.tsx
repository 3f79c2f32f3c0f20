import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getState, store } from '@/core/store';
import type { PodcastDetails } from '@/state/catalogue/records';
import { phone, resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { PodcastHeader } from './PodcastHeader';

const navigation = { dispatch: () => {} };

const draw = (show: Partial<PodcastDetails>) =>
  render(
    <Provider store={store}>
      <PodcastHeader
        navigation={navigation}
        show={{ podcast_id: 1, tip_jars: [], ...show }}
        subscribeAction={() => {}}
      />
    </Provider>,
  );

beforeEach(() => {
  resetPhone();
  resetStore();
});

const tip_jars = [{ service_type: 'A', url: 'https://a.example' }];

test.each([
  ['android', { has_tip_jar: true, tip_jars }, [], 'Leave Tip'],
  ['android', { has_tip_jar: true, tip_jars: [] }, [], undefined],
  ['android', { tip_jars }, [], undefined],
  ['android', { has_tip_jar: true, tip_jars, is_owner: true }, [], 'Add tip jar'],
  ['android', { is_owner: true }, tip_jars, 'Edit tip jar'],
  ['ios', { has_tip_jar: true, tip_jars }, [], undefined],
  ['ios', { is_owner: true }, tip_jars, undefined],
] as const)('on %s a show with %j offers about tips', async (system, show, ownJars, title) => {
  phone.system = system;
  const { user } = getState();
  putSlices({ user: { ...user, userProfileData: { tip_jars: [...ownJars] } } });
  await draw({ ...show, tip_jars: 'tip_jars' in show ? [...show.tip_jars] : undefined });
  const titles = screen.queryAllByText(/tip/i).map(({ children }) => children[0]);
  expect(titles).toEqual(title ? [title] : []);
});
