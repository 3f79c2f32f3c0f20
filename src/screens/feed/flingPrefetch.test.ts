import '@/testing/phone';
import type { NativeScrollEvent } from 'react-native';
import { phone } from '@/testing/phone';
import { postsForFling } from './flingPrefetch';

test.each([
  ['android', -4.5, 200, 300, 0],
  ['android', -4.6, 200, 300, 10],
  ['android', -8, 200, 400, 16],
  ['android', -9, 200, 400, 9],
  ['android', -9, 199, 400, 0],
  ['android', -9, 150, 300, 0],
  ['android', 9, 200, 300, 0],
  ['ios', 1.4, 1200, 2000, 0],
  ['ios', 1.5, 1200, 2000, 8],
  ['ios', 3, 1199, 2000, 0],
  ['ios', 3, 1000, 1200, 0],
] as const)('on %s a throw at %d to %i of %i asks for %i', (system, velocity, y, height, count) => {
  phone.system = system;
  const event = {
    velocity: { y: velocity },
    contentSize: { height },
    [system === 'ios' ? 'targetContentOffset' : 'contentOffset']: { y },
  };
  expect(postsForFling(event as unknown as NativeScrollEvent)).toBe(count);
});
