import { showWarning } from '@/core/logging';
import { store } from '@/core/store';
import { fonts as families } from '@/core/theme/fonts';
import { fonts } from '@/platform/fonts';
import black from '../../final-assets/fonts/Figtree-Black.ttf';
import bold from '../../final-assets/fonts/Figtree-Bold.ttf';
import light from '../../final-assets/fonts/Figtree-Light.ttf';
import regular from '../../final-assets/fonts/Figtree-Regular.ttf';
import semiBold from '../../final-assets/fonts/Figtree-SemiBold.ttf';
import { startPersistence } from './store/persistence';
import { rootReducer } from './store/rootReducer';

/** The font files, by the theme's family names. */
const files = {
  [families.light]: light,
  [families.regular]: regular,
  [families.semiBold]: semiBold,
  [families.bold]: bold,
  [families.black]: black,
};

store.replaceReducer(rootReducer);

/** Resolves when the saved state and the fonts, which the first render needs, have loaded. */
export const prepared: Promise<unknown> = Promise.all([
  startPersistence(),
  fonts.load(files).catch((failure) => showWarning(`Fonts could not be loaded: ${failure}`)),
]);
