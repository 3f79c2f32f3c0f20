import { navigablePages, rootNavigators } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';

/** Opens the tabs; nothing of the way in remains. */
export const goHome = () =>
  AppManager.navigateToRootPage(rootNavigators.home, navigablePages.tabController, {}, true);
