import { navigablePages, rootNavigators } from '@/core/constants/places';
import { navigateToRootPage } from '@/core/navigation';

/** Opens the tabs; nothing of the way in remains. */
export const goHome = () =>
  navigateToRootPage(rootNavigators.home, navigablePages.tabController, {}, true);
