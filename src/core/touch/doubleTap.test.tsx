import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { CogMenuModal } from '../dialogs/CogMenuModal';
import { Text } from '../text/Text';
import { Touchable } from './Touchable';

/**
 * The control, then milliseconds and points from the first tap. A screen reader's press has
 * neither.
 */
type Press = [control: string, after?: number, below?: number];

let startedAt = 0;
beforeEach(() => {
  startedAt += 10_000;
});

function press([control, after, below = 0]: Press) {
  const currentTarget = screen.getByTestId(control);
  const nativeEvent =
    after === undefined ? {} : { pageX: 200, pageY: 300 + below, timestamp: startedAt + after };
  const name = control === 'beside-menu' ? 'responderRelease' : 'press';
  return fireEvent(currentTarget, name, { currentTarget, nativeEvent, preventDefault() {} });
}

function FollowButton({ onFollow }: { onFollow: (action: string) => void }) {
  const [action, setAction] = useState('Follow');
  const follow = () => {
    onFollow(action);
    setAction('Unfollow');
  };
  return <Touchable action={action} onPress={follow} testID="follow" />;
}

// biome-ignore format: one case per line
test.each<[string, Press[], string]>([
  ['a row that moved under the finger ignores the second tap', [['a', 0], ['b', 150, 10]], 'a'],
  ['so does a link in a text', [['a', 0], ['link', 150]], 'a'],
  ['so does the shade of a menu that the first tap opened', [['a', 0], ['beside-menu', 150]], 'a'],
  ['so does a card beneath the shade that the first tap closed', [['beside-menu', 0], ['a', 150]], 'close'],
  ['an ignored tap does not delay the next', [['a', 0], ['b', 200], ['b', 400]], 'a b'],
  ['all taps on one control count', [['a', 0], ['a', 100], ['a', 200]], 'a a a'],
  ['a button that now does the opposite waits for a new tap', [['follow', 0], ['follow', 100], ['follow', 500]], 'Follow Unfollow'],
  ['working down a list at one spot counts', [['a', 0], ['b', 300], ['link', 600]], 'a b link'],
  ['a quick tap on a neighbour counts', [['a', 0], ['b', 100, 30]], 'a b'],
  ['a screen reader always counts', [['a', 0], ['b'], ['a']], 'a b a'],
])('%s', async (_, presses, expected) => {
  const acted: string[] = [];
  await render(
    <>
      <Touchable onPress={() => acted.push('a')} testID="a" />
      <Touchable onPress={() => acted.push('b')} testID="b" />
      <FollowButton onFollow={(action) => acted.push(action)} />
      <Text onPress={() => acted.push('link')} testID="link" />
      <CogMenuModal setDisplayModal={() => acted.push('close')} />
    </>,
  );
  for (const each of presses) await press(each);
  expect(acted.join(' ')).toBe(expected);
});
