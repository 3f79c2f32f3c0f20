import { loadAsync } from 'expo-font';
import type { Fonts } from './types';

/**
 * Every weight is a family of its own here. Without the range, a system that is asked for a bold
 * text in the bold family would embolden it once more.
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
