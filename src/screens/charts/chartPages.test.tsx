import '@/testing/phone';
import { fireEvent, screen } from '@testing-library/react-native';
import { getState } from '@/core/store';
import { renderPage } from '@/testing/renderPage';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { SonaveraTop100Page, TopEpisodesPage } from './chartPages';

withSignedInUser();

test.each([
  ['episode', TopEpisodesPage],
  ['podcast', SonaveraTop100Page],
])('"Indie only" reloads the %s chart with the filter', async (kind, Page) => {
  const path = `v2/leaderboard/${kind}-leaderboard`;
  const received = serve({ [path]: { body: [] } });
  await renderPage(<Page navigation={{ dispatch: jest.fn() }} route={{ params: {} }} />);
  await screen.findByText('Please check back again later!');
  await fireEvent.press(screen.getByRole('switch', { name: 'Indie only' }));
  await screen.findByText('Please check back again later!');

  expect(received.map((request) => request.path)).toEqual([
    `${path}?period=week&limit=20&offset=0&indie=false`,
    `${path}?period=week&limit=20&offset=0&indie=true`,
  ]);
  // The next chart opens without the filter.
  await screen.unmount();
  expect(getState().leaderboard.isIndieOnly).toBe(false);
});
