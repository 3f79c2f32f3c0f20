import '@/testing/phone';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { images } from '../images/images';
import { CoverTile } from './CoverTile';
import { ListImageMosaic } from './ListImageMosaic';
import { SquareTile } from './SquareTile';

const appIcon = images['final-images/app_icon.png'];
const tick = images['final-images/influencer-tick.png'];
const placeholder = require('../../../final-assets/images/list-placeholder.png');

const covers = [1, 2, 3, 4, 5].map((id) => `https://pictures.example/${id}.png`);
const [cover = ''] = covers;
const press = jest.fn();

const drawn = () => screen.container.queryAll(({ props }) => 'source' in props);
const sources = () =>
  drawn().map(({ props }) => {
    const [source] = [props.source].flat();
    return source?.uri ?? source;
  });

beforeEach(() => press.mockClear());

test('a cover tile that is left out of a choice is dim, and can still be pressed', async () => {
  const tile = { coverImage: cover, itemID: 7, itemPressed: press, mainTitle: 'Signal Daily' };
  await render(<CoverTile {...tile} influencer unselected />);
  expect(StyleSheet.flatten(screen.root?.props.style)).toMatchObject({ opacity: 0.3 });
  expect(sources()).not.toContain(tick);

  await fireEvent.press(screen.getByRole('button', { name: 'Signal Daily', selected: false }));
  expect(press.mock.calls).toEqual([[7]]);
  await screen.rerender(<CoverTile {...tile} influencer recommender="Priya" />);
  expect(sources()).toContain(tick);
});

test.each([
  // A third of the window between its margins, less a padding.
  [{}, (750 - 32) / 3 - 16],
  [{ width: 150 }, 134],
])('a cover tile with the style %j has texts %d wide', async (style, width) => {
  await render(
    <CoverTile coverImage={cover} itemID={1} itemPressed={press} mainTitle="Title" style={style} />,
  );
  const text = StyleSheet.flatten(screen.getByText('Title').props.style);
  expect(text).toMatchObject({ maxWidth: 120, width });
});

test('the icon behind a cover goes when the cover is there', async () => {
  await render(<CoverTile coverImage={cover} itemID={1} itemPressed={press} />);
  expect(sources()).toEqual([appIcon, cover]);
  const [, remote] = drawn();
  if (!remote) throw new Error('No cover');
  await fireEvent(remote, 'load', { nativeEvent: { source: { width: 9, height: 9 } } });
  expect(sources()).toEqual([cover]);
});

test.each([
  [{ coverImage: cover }, [appIcon, cover]],
  [{ coverImage: cover, imageArray: covers }, covers.slice(0, 4)],
  [{ coverImage: cover, imageArray: [] }, [placeholder]],
  [{ coverImage: '' }, []],
])('a square tile with %j draws %j', async (artwork, pictures) => {
  await render(<SquareTile {...artwork} />);
  expect(sources()).toEqual(pictures);
});

test('a square tile hands on what it stands for, once it is known', async () => {
  const tile = { additionalData: { contentType: 'episode' }, itemPressed: press, mainTitle: 'One' };
  await render(<SquareTile {...tile} itemID={null} />);
  await fireEvent.press(screen.getByText('One'));
  expect(press).not.toHaveBeenCalled();
  await screen.rerender(<SquareTile {...tile} itemID={0} />);
  await fireEvent.press(screen.getByText('One'));
  expect(press.mock.calls).toEqual([[0, { contentType: 'episode' }]]);
});

test.each([
  [true, 'Public'],
  [false, 'Private'],
  [null, null],
])('a list whose being public is %j has the badge %j', async (isPublic, name) => {
  await render(<ListImageMosaic isPublic={isPublic} />);
  const badges = drawn().map(({ props }) => props['aria-label'] ?? props.accessibilityLabel);
  expect(badges.slice(1)).toEqual(name ? [name] : []);
});
