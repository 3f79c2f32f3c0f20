import { Dimensions } from 'react-native';
import { getAdjustedFontSize } from './window';

test('some font sizes follow the window', () => {
  Dimensions.set({ window: { width: 375, height: 800, scale: 2, fontScale: 1 } });
  expect(getAdjustedFontSize(14)).toBe(13.4815);
  expect(getAdjustedFontSize(25)).toBe(24.0741);
});
