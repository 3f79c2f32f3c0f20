import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from '@/core/text/Text';
import { BottomSheet } from './BottomSheet';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const draw = (isOpen: boolean, close: () => void) => (
  <BottomSheet onClose={close} visible={isOpen}>
    <Text>Sleep well</Text>
  </BottomSheet>
);

test('a sheet asks to be closed, stays until it is, and is gone once it has slid out', async () => {
  const close = jest.fn();
  await render(draw(false, close));
  expect(screen.queryByText('Sleep well')).toBeNull();

  await screen.rerender(draw(true, close));
  await fireEvent(screen.getByTestId('beside-sheet'), 'responderRelease');
  const [modal] = screen.container.queryAll(({ type }) => type === 'Modal');
  if (modal) await fireEvent(modal, 'requestClose');
  expect(close).toHaveBeenCalledTimes(2);
  expect(screen.getByText('Sleep well')).toBeTruthy();

  await screen.rerender(draw(false, close));
  expect(screen.getByText('Sleep well')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.queryByText('Sleep well')).toBeNull();
});
