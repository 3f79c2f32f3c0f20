/*
 * Renders the headers and checks how they settle competing props: which title size applies, whose
 * colour wins, and what appears at the right. Several tests rerender with changed props to compare
 * two outcomes. They share one mock handler, whose calls are cleared after each test so that every
 * count starts at zero.
 */
import '@/testing/phone';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { images } from '../images/images';
import { ImageHeader } from './ImageHeader';
import { PageHeader } from './PageHeader';
import { PageHeaderBar } from './PageHeaderBar';

const icon = images['final-images/cog-icon-headingblack.png'];
const press = jest.fn();
/**
 * Flattening merges nested style arrays into one object in which later entries win, so the tests
 * see the style that takes effect.
 */
const styleOf = (element: { props: { style?: unknown } } | null | undefined) =>
  StyleSheet.flatten(element?.props.style as object);

afterEach(() => press.mockClear());

// The widths lie on both sides of the boundary: 320 still counts as narrow and gives the small
// style, and 321 already gives the usual one.
test.each([
  [320, 22],
  [321, 26],
])('in a window of %d points a title has %d', async (width, fontSize) => {
  const window = { width, height: 600, scale: 2, fontScale: 1 };
  // Must come before rendering, because the title picks its style from the window's width as it
  // renders.
  jest.spyOn(Dimensions, 'get').mockReturnValue(window);
  await render(<PageHeader title="Settings" />);
  expect(styleOf(screen.getByText('Settings'))).toMatchObject({ fontSize });
  jest.restoreAllMocks();
});

test('the colour of a header stands over that of its style', async () => {
  await render(<PageHeader headerBgColour="red" style={{ backgroundColor: 'blue' }} />);
  expect(styleOf(screen.root)).toMatchObject({ backgroundColor: 'red' });
  // An empty string is falsy, so no colour is added after `style`, and blue remains.
  await screen.rerender(<PageHeader headerBgColour="" style={{ backgroundColor: 'blue' }} />);
  expect(styleOf(screen.root)).toMatchObject({ backgroundColor: 'blue' });
});

test('an element at the right takes the place of the action there', async () => {
  const slot = { rightAction: press, rightImage: icon, rightLabel: 'Settings' };
  await render(<PageHeader {...slot} />);
  await fireEvent.press(screen.getByRole('button', { name: 'Settings' }));
  expect(press).toHaveBeenCalledTimes(1);

  // The action and image are still passed, yet the count stays at 1, the press from before.
  await screen.rerender(<PageHeader {...slot} rightComponent={<Text>Clear all</Text>} />);
  await fireEvent.press(screen.getByText('Clear all'));
  expect(press).toHaveBeenCalledTimes(1);
});

test('PageHeaderBar runs its action from the children at the right', async () => {
  await render(
    <PageHeaderBar rightAction={press}>
      <Text>Save</Text>
    </PageHeaderBar>,
  );
  // Unlike a `rightComponent`, these children sit inside the press area, so their text names the
  // button and a press on it runs the action.
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(press).toHaveBeenCalledTimes(1);
});

test('ImageHeader shows what its form has room for', async () => {
  const texts = { heading: 'Alerts', subTitle: 'All of them', rightText: 'Turn on alerts' };
  await render(<ImageHeader {...texts} onBack={press} showRightText />);
  expect(screen.getByText('All of them')).toBeTruthy();
  expect(screen.queryByText('Turn on alerts')).toBeNull();
  expect(screen.getByRole('button', { name: 'Back' })).toBeTruthy();

  // `onBack` is gone too, so a spacer stands in for the arrow, and the text at the right has no
  // handler. Neither may be announced as a button.
  await screen.rerender(<ImageHeader {...texts} showRightText smallLeftImage />);
  expect(screen.queryByText('All of them')).toBeNull();
  expect(screen.getByText('Turn on alerts')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
});
