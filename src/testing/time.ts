import { act } from '@testing-library/react-native';

/** Advances the fake timers by `time` milliseconds, and flushes the resulting renders. */
export const advanceTime = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));

/** Enables fake timers for each test in the file. */
export function withFakeClock(): void {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());
}
