import '@/testing/phone';
import { render, screen } from '@testing-library/react-native';
import { RankChangeBox } from './RankChangeBox';
import { ChartEpisodeRow } from './rows';

test.each([
  [5, 2, 'Up 3', '3'],
  [2, 5, 'Down 3', '3'],
  [4, 4, 'Unchanged', '-'],
  [0, 4, undefined, 'New'],
  [undefined, 4, undefined, 'New'],
])('from place %s to %s a row is marked %s, with "%s"', async (last, current, name, text) => {
  await render(<RankChangeBox currentPosition={current} lastPosition={last} />);
  expect(screen.queryByRole('img')?.props['aria-label']).toBe(name);
  expect(screen.getByText(text)).toBeTruthy();
});

test('a row that has risen since last week says so', async () => {
  const episode = { episode_id: 1, last_position: 5, current_position: 2 };
  await render(
    <ChartEpisodeRow episode={episode} hasRankChange navigation={{ dispatch: jest.fn() }} />,
  );
  expect(screen.getByRole('img', { name: 'Up 3' })).toBeTruthy();
});

test.each([
  ['Twenty-four letters long', 59, 'Twenty-four letters long • 0 min'],
  ['Twenty-five letters, long', 1799, 'Twenty-five letters, l... • 29 min'],
  ['Twenty-one and then a🎙 is cut', 3600, 'Twenty-one and then a🎙... • 60 min'],
  ['No length', undefined, 'No length'],
  [undefined, 60, '1 min'],
])(
  'an episode of "%s" and %s seconds reads "%s"',
  async (parent_podcast_title, audio_length, line) => {
    const episode = { episode_id: 1, parent_podcast_title, audio_length };
    await render(<ChartEpisodeRow episode={episode} navigation={{ dispatch: jest.fn() }} />);
    expect(screen.getByRole('button')).toHaveTextContent(line);
  },
);
