import { loadAsync } from 'expo-font';

/** What `require` gives for a font file. */
type FontAsset = number | string;

/**
 * Each weight is loaded as its own family. Without this range, the system would add synthetic bold
 * to bold text in the bold family.
 */
const everyWeight = '100 900';

export const fonts = {
  load: (assets: Record<string, FontAsset>): Promise<void> =>
    loadAsync(
      Object.entries(assets).map(([fontFamily, path]) => ({
        fontFamily,
        fontDefinitions: [{ path, weight: everyWeight }],
      })),
    ),
};
