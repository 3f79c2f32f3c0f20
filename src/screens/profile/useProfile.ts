import { useState } from 'react';
import { dispatch, useSelector } from '@/core/store';
import type { UserProfile } from '@/state/user/records';
import { getOtherUserProfile, getUserProfileData } from '@/state/user/UserActionCreators';
import type { UserSlice } from '@/state/user/userReducer';
import { useSlot } from '@/ui_kit/loading/useSlot';

export type Profile = Partial<UserProfile>;

/** Somebody's profile, and never that of another. The user's own is the one that editing changes. */
export function useProfile(userID: number) {
  const isOwnAccount = useSelector(({ userProfileData }) => userProfileData?.id === userID);
  const profileIn = ({ user }: { user: UserSlice }) =>
    isOwnAccount ? user.userProfileData : user.otherUserData;

  const { record, ...course } = useSlot({
    id: userID,
    idIn: (state) => profileIn(state).user_id,
    recordIn: profileIn,
    load: () => dispatch(isOwnAccount ? getUserProfileData() : getOtherUserProfile(userID)),
    // The own counts change with what is done on other pages.
    updates: isOwnAccount ? 'onEveryFocus' : 'onOpening',
  });

  // A profile that is opened over this one takes the slot; this page stays as it was left.
  const [last, setLast] = useState(record);
  if (record && record !== last) setLast(record);
  const profile = record ?? (last?.user_id === userID ? last : undefined);

  return { profile, isOwnAccount, course };
}
