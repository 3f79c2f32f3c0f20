import { writeWarning } from '../console';
import { loadFonts } from './loadFonts';
import type { Fonts } from './types';

export const fonts: Fonts = {
  // The first screen doesn't wait for the download: a browser hides text until its font has loaded.
  load: async (assets) => {
    loadFonts(assets).catch((failure) => writeWarning(`Fonts could not be loaded: ${failure}`));
  },
};
