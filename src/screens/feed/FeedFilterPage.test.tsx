import '@/testing/phone';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { PageProps } from '../page';
import { FeedFilterPage } from './FeedFilterPage';

const mockHappened: unknown[] = [];
jest.mock('@/services/AppManager', () => ({
  ...jest.requireActual('@/services/AppManager'),
  goBackPage: () => mockHappened.push('left'),
}));
jest.mock('@/ui_kit/frames/useRouteReport');

test.each([
  ['Filter', [['unknown', 'music', 'news', 'art'], 'left']],
  ['Show All', ['all', 'left']],
  ['Back', ['left']],
])('what the opener hears of "%s", before the page is left', async (name, expected) => {
  mockHappened.length = 0;
  const params = {
    selectingFeedTags: Object.freeze(['unknown', 'crime', 'music']),
    showAllButtonPressed: () => mockHappened.push('all'),
    setFilterButtonPressed: (tags: string[]) => mockHappened.push(tags),
  };
  const props = { route: { params } } as unknown as PageProps<'FeedFilterPage'>;
  await render(<FeedFilterPage {...props} />);

  for (const chip of ['News & Politics', 'Crime', 'Arts & Culture']) {
    await fireEvent.press(screen.getByRole('checkbox', { name: chip }));
  }
  await fireEvent.press(screen.getByRole('button', { name }));
  expect(mockHappened).toEqual(expected);
});
