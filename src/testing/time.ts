import { act } from '@testing-library/react-native';

/** Lets so many milliseconds of the fake clock go by, and draws what they bring. */
export const pass = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));
