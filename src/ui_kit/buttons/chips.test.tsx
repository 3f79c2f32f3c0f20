import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Chip } from './Chip';
import { Chips } from './Chips';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a press adds its key at the end or takes it out, and leaves keys without a chip', async () => {
  const onChange = jest.fn();
  const labels: Record<string, string> = { art: 'Arts', crime: 'Crime' };
  await render(
    <Chips labels={labels} look="filter" onChange={onChange} selected={['crime', 'old']} />,
  );
  await fireEvent.press(screen.getByRole('checkbox', { name: 'Arts', checked: false }));
  await fireEvent.press(screen.getByRole('checkbox', { name: 'Crime', checked: true }));
  expect(onChange.mock.calls).toEqual([[['crime', 'old', 'art']], [['old']]]);
});

test('a chip that a press removes reports once, when it has gone', async () => {
  const onPress = jest.fn();
  await render(<Chip look="filter" onPress={() => onPress()} removeOnPress title="Arts" />);
  await fireEvent.press(screen.getByRole('button', { name: 'Remove Arts' }));
  expect(screen.getByRole('button')).toBeDisabled();
  expect(onPress).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(onPress).toHaveBeenCalledTimes(1);
});
