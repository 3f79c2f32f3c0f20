import { AccessibilityInfo } from 'react-native';
import { phone } from '@/testing/phone';
import { showFailure } from '.';

// Android's screen reader reads the toast's view.
test.each([
  ['ios', [['An error has occurred. The post is gone.', { queue: true }]]],
  ['android', []],
] as const)('on %s a failure is announced like this: %j', (system, announced) => {
  phone.system = system;
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  showFailure('The post is gone.');
  expect(announce.mock.calls).toEqual(announced);
  announce.mockRestore();
});
