import { homePageTabs, navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { getLoggedInUserId } from '@/core/store/session';
import type { UserProfileRecord } from '@/server/caches/entityRecords';
import type { ListedPerson } from '@/state/user/records';

/**
 * The fields that rows and cards show of a person. Every person from a "v2/" endpoint has this
 * shape.
 */
export type Person = ListedPerson & { user_bio?: string };

/** Converts a cached profile, or the user's own, to a `Person`. */
export const personOf = (profile: UserProfileRecord): Person => ({
  user_id: profile.id,
  first_name: profile.first_name,
  last_name: profile.last_name,
  username: profile.username,
  profile_image: profile.profile_url,
  user_bio: profile.short_bio,
  is_influencer: profile.is_influencer,
  is_podcaster: profile.user_type === 'podcaster',
});

export const handleOf = ({ username }: Person) => (username?.trim() ? `@${username.trim()}` : '');

/** The full name, or the username of a person who has given no name. */
export const nameOf = ({ first_name = '', last_name = '', username = '' }: Person) =>
  `${first_name.trim()} ${last_name.trim()}`.trim() || username.trim();

export const userTypeOf = ({ is_podcaster }: Person) => (is_podcaster ? 'podcaster' : 'listener');

export const openProfile = (userID: number, navigation: NavigationHandle | null | undefined) =>
  gotoPage(navigablePages.userProfile, { userID }, false, navigation);

/** Like `openProfile`, but opens the Profile tab for the current user. */
export const openProfileOrOwnTab = (userID: number, navigation: NavigationHandle) =>
  userID === getLoggedInUserId()
    ? showHomeTab(navigation, homePageTabs.profile)
    : openProfile(userID, navigation);
