import { navigablePages, rootNavigators } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';

/** Opens the home tabs and removes the sign-in pages from the stack. */
export const goHome = () =>
  AppManager.navigateToRootPage(rootNavigators.home, navigablePages.tabController, {}, true);
