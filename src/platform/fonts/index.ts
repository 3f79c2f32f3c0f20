import { loadAsync } from 'expo-font';
import type { Fonts } from './types';

/**
 * Each weight is loaded as its own family. Without this range, the system would add synthetic bold
 * to bold text in the bold family.
 */
const everyWeight = '100 900';

export const fonts: Fonts = {
  load: (assets) =>
    loadAsync(
      Object.entries(assets).map(([fontFamily, path]) => ({
        fontFamily,
        fontDefinitions: [{ path, weight: everyWeight }],
      })),
    ),
};
