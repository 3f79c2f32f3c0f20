import { loadFonts } from './loadFonts';
import type { Fonts } from './types';

export const fonts: Fonts = { load: loadFonts };
