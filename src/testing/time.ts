import { act } from '@testing-library/react-native';

/** Lets so many milliseconds of the fake clock go by, and draws what they bring. */
export const pass = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));

/** Gives each test of the file a clock that stands still until the test moves it. */
export function withFakeClock(): void {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());
}
