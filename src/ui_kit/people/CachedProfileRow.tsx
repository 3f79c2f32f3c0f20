import type { StyleProp, ViewStyle } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import type { UserProfileRecord } from '@/server/caches/entityRecords';
import { nameOf, personOf } from './person';
import { UserListItem } from './UserListItem';
import type { ControlProps } from './UserRowControl';

interface Props extends Pick<ControlProps, 'buttonType' | 'userButtonPressed' | 'userButtonTitle'> {
  navigation: NavigationHandle;
  profile: UserProfileRecord;
  /** For the podcaster's badge, which not every list shows. */
  userType?: string;
  style?: StyleProp<ViewStyle>;
}

/** A cached profile with a button: the one to follow, unless another is named. */
export const CachedProfileRow = ({ profile, ...row }: Props) => (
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
