import { homePageTabs, navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { getLoggedInUserId } from '@/core/store/session';

/** Where a name in a post or a review leads: to the person's page, the user's own to the Profile tab. */
export function openPageOrOwnTab(navigation: NavigationHandle, userID: number): void {
  if (userID !== getLoggedInUserId()) {
    gotoPage(navigablePages.userProfile, { userID }, false, navigation);
    return;
  }
  showHomeTab(navigation, homePageTabs.profile);
}
