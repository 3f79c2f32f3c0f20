import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { ContinueButton } from './ContinueButton';
import { NextButton } from './NextButton';
import { PressScaleButton } from './PressScaleButton';
import { ToggleSwitch } from './ToggleSwitch';
import { TwoButtonFooter } from './TwoButtonFooter';
import { TwoOptionToggle } from './TwoOptionToggle';

// Animations run in JavaScript, so that the tests can read their values.
jest.mock('@/core/motion/nativeDriver', () => ({ useNativeDriver: false }));

const button = (name: string) => screen.getByRole('button', { name });

describe.each([
  ['ContinueButton', ContinueButton],
  ['NextButton', NextButton],
])('%s', (_, Button) => {
  test.each([
    [{}, 0],
    [{ loading: true }, 0],
    [{ canContinue: true }, 1],
    [{ canContinue: true, loading: true }, 0],
  ])('with %j a press goes on %i times', async (state, times) => {
    const onNext = jest.fn();
    await render(<Button buttonText="" onNext={onNext} {...state} />);
    await fireEvent.press(button('Next'));
    expect(onNext).toHaveBeenCalledTimes(times);
    expect(screen.queryByText('Next') === null).toBe('loading' in state);
  });
});

test('the link to skip a page stands above the footer, and only where the page can be skipped', async () => {
  const footer = <Text>Step 1 of 5</Text>;
  const { rerender } = await render(<ContinueButton footer={footer} />);
  expect(screen.queryByText('Skip For Now')).toBeNull();

  const onSkip = jest.fn();
  await rerender(<ContinueButton footer={footer} onSkip={onSkip} />);
  const texts = screen.getAllByText(/./).map(({ children }) => children[0]);
  expect(texts).toEqual(['Next', 'Skip For Now', 'Step 1 of 5']);
  await fireEvent.press(button('Skip For Now'));
  expect(onSkip).toHaveBeenCalledTimes(1);
});

test('only a missing title of the two buttons has a substitute, and both work while it loads', async () => {
  const onCancel = jest.fn();
  const onCreate = jest.fn();
  await render(<TwoButtonFooter cancelTitle="" loading onCancel={onCancel} onCreate={onCreate} />);
  expect(screen.queryByText('Cancel')).toBeNull();
  await fireEvent.press(button('Create'));
  await fireEvent.press(button(''));
  expect([onCancel, onCreate].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('a switch asks for the other value and moves only when it is given', async () => {
  const switchPressed = jest.fn();
  const { rerender } = await render(<ToggleSwitch isActive switchPressed={switchPressed} />);
  await fireEvent.press(screen.getByRole('switch', { checked: true }));
  expect(switchPressed.mock.calls).toEqual([[false]]);
  expect(screen.getByRole('switch')).toBeChecked();

  await rerender(<ToggleSwitch isActive={false} />);
  await fireEvent.press(screen.getByRole('switch', { checked: false }));
});

test.each([
  ['followers', 1],
  ['neither', 2],
])('with %s active, %i of two options can be chosen', async (active, times) => {
  const toggle = jest.fn();
  await render(
    <TwoOptionToggle active={active} leftName="followers" rightName="following" toggle={toggle} />,
  );
  for (const option of screen.getAllByRole('radio')) await fireEvent.press(option);
  expect(toggle).toHaveBeenCalledTimes(times);
});

test('a button shrinks under a finger and is whole again when it leaves', async () => {
  jest.useFakeTimers();
  await render(<PressScaleButton buttonTitle="Filter" />);
  const scaleAfter = async (touch: string) => {
    await fireEvent(button('Filter'), touch, { nativeEvent: {} });
    await act(() => jest.advanceTimersByTimeAsync(200));
    const { transform } = StyleSheet.flatten(screen.getByText('Filter').parent?.props.style);
    return transform;
  };
  expect(await scaleAfter('pressIn')).toEqual([{ scale: 0.9 }]);
  expect(await scaleAfter('pressOut')).toEqual([{ scale: 1 }]);
  jest.useRealTimers();
});
