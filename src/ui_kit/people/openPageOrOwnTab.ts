import { homePageTabs, navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { getLoggedInUserId } from '@/core/store/session';

/** Opens a person's profile page, or the Profile tab if the person is the current user. */
export function openPageOrOwnTab(navigation: NavigationHandle, userID: number): void {
  if (userID !== getLoggedInUserId()) {
    gotoPage(navigablePages.userProfile, { userID }, false, navigation);
    return;
  }
  showHomeTab(navigation, homePageTabs.profile);
}
