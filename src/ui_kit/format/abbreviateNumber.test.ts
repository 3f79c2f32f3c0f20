import { abbreviateNumber } from './abbreviateNumber';

test.each([
  [0, '0'],
  [12.5, '12.5'],
  [999, '999'],
  [1000, '1K'],
  [1005, '1K'],
  [1055, '1.06K'],
  [-1500, '-1.5K'],
  [999_995, '1000K'],
  [12_345_678, '12.35M'],
  [1e15, '1000T'],
])('%j is abbreviated to %j', (number, text) => expect(abbreviateNumber(number)).toBe(text));
