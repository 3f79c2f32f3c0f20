import type { NavigationHandle } from '@/core/navigation';
import type { UserProfileRecord } from '@/server/caches/entityRecords';
import { nameOf, personOf } from '@/ui_kit/people/person';
import { UserListItem } from '@/ui_kit/people/UserListItem';
import type { ControlProps } from '@/ui_kit/people/UserRowControl';

interface Props extends Pick<ControlProps, 'buttonType' | 'userButtonPressed' | 'userButtonTitle'> {
  navigation: NavigationHandle;
  profile: UserProfileRecord;
}

/** A cached profile with a button: the one to follow, unless another is named. */
export const ProfileRow = ({ profile, ...row }: Props) => (
  <UserListItem
    {...row}
    influencer={profile.is_influencer}
    profileImage={profile.profile_url || null}
    shortBio={profile.short_bio}
    userID={profile.id}
    userItemCCType="button"
    username={nameOf(personOf(profile))}
    userType={profile.user_type}
  />
);
