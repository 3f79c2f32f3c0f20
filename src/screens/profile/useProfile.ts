import { dispatch, type RootState, useSelector } from '@/core/store';
import { profileSlot } from '@/state/slots';
import type { UserProfile } from '@/state/user/records';
import { getOtherUserProfile, getUserProfileData } from '@/state/user/UserActionCreators';
import { useSlot } from '@/ui_kit/loading/useSlot';

export type Profile = Partial<UserProfile>;

export const profileFailure = 'This profile could not be loaded.';

/** Either of the user's two records may be the only one that has come. */
export const ownIDIn = ({ userProfileData, user }: RootState) =>
  userProfileData?.id ?? user.userProfileData.user_id;

/** Somebody's profile, and never that of another. The user's own is the one that editing changes. */
export function useProfile(userID: number) {
  const isOwnAccount = useSelector(ownIDIn) === userID;
  const profileIn = ({ user }: RootState) =>
    isOwnAccount ? user.userProfileData : user.otherUserData;

  const { record: profile, ...loadStatus } = useSlot({
    slot: isOwnAccount ? undefined : profileSlot,
    id: userID,
    idIn: (state) => profileIn(state).user_id,
    recordIn: profileIn,
    load: () => dispatch(isOwnAccount ? getUserProfileData() : getOtherUserProfile(userID)),
    // The own counts change with what is done on other pages.
    updates: isOwnAccount ? 'onEveryFocus' : 'onOpening',
  });

  return { profile, isOwnAccount, loadStatus };
}
