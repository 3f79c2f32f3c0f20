import { dispatch, type RootState, useSelector } from '@/core/store';
import { profileSlot } from '@/state/slots';
import type { UserProfile } from '@/state/user/records';
import { getOtherUserProfile, getUserProfileData } from '@/state/user/UserActionCreators';
import { useSlot } from '@/ui_kit/loading/useSlot';

export type Profile = Partial<UserProfile>;

export const profileFailure = 'This profile could not be loaded.';

/** The store has two records of the signed-in user, and either may load first. */
export const ownIDIn = ({ userProfileData, user }: RootState) =>
  userProfileData?.id ?? user.userProfileData.user_id;

/**
 * The profile of `userID`, never a previously opened one. For the signed-in user it returns the
 * record that profile edits update.
 */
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
    // The user's own counts change through actions on other pages.
    updates: isOwnAccount ? 'onEveryFocus' : 'onOpening',
  });

  return { profile, isOwnAccount, loadStatus };
}
