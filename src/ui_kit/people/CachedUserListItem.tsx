import type { StyleProp, ViewStyle } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import type { UserProfileRecord } from '@/server/caches/entityRecords';
import { nameOf, personOf } from './person';
import { UserListItem } from './UserListItem';
import type { ControlProps } from './UserListItemControl';

interface Props extends Pick<ControlProps, 'buttonType' | 'userButtonPressed' | 'userButtonTitle'> {
  navigation: NavigationHandle;
  profile: UserProfileRecord;
  /** Set it to show the podcaster badge, which not every list does. */
  userType?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * A `UserListItem` filled in from a cached profile record. It ends in a follow button, unless
 * `buttonType` selects another.
 */
export const CachedUserListItem = ({ profile, ...row }: Props) => (
  <UserListItem
    {...row}
    influencer={profile.is_influencer}
    profileImage={profile.profile_url || null}
    shortBio={profile.short_bio}
    userID={profile.id}
    userItemCCType="button"
    username={nameOf(personOf(profile))}
  />
);
