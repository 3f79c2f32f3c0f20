/*
 * Renders one row with and without a screen reader, and checks that its delete button works in
 * both cases while the swipeable wrapper exists only without the reader.
 */
import '@/testing/phone';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { Text } from '@/core/text/Text';
import { SwipeToDelete } from './SwipeToDelete';

test.each([
  { isReaderOn: false, rowsToSwipe: 1 },
  { isReaderOn: true, rowsToSwipe: 0 },
])('deletes; a screen reader needs no swipe for it: %j', async ({ isReaderOn, rowsToSwipe }) => {
  // Set before rendering, because the component gets this answer through a promise.
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(isReaderOn);
  const remove = jest.fn();
  await render(
    <SwipeToDelete id={7} label="Delete Low Tide" onDelete={remove}>
      <Text>Low Tide</Text>
    </SwipeToDelete>,
  );
  expect(screen.container.queryAll(({ type }) => type === 'Swipeable')).toHaveLength(rowsToSwipe);
  await fireEvent.press(screen.getByRole('button', { name: 'Delete Low Tide' }));
  expect(remove).toHaveBeenCalledTimes(1);
});
