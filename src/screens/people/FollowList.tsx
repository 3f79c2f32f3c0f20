import { useState } from 'react';
import { appName } from '@/core/constants/appInfo';
import { followStatuses } from '@/core/constants/server';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import * as APIManager from '@/services/APIManager';
import { profileSlot } from '@/state/slots';
import { selectFollowStatus } from '@/state/user/follows';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { RowList } from '@/ui_kit/lists/RowList';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import { CachedUserListItem } from '@/ui_kit/people/CachedUserListItem';

interface Props {
  navigation: NavigationHandle;
  /** Defaults to the signed-in user. */
  userID?: number | null;
  isFollowers: boolean;
}

const kinds = {
  followers: {
    stored: 'followerUsersIDCache',
    nobody: 'No followers yet',
    failure: 'The followers could not be loaded.',
  },
  following: {
    stored: 'followingUsersIDCache',
    nobody: 'You are not following anyone at the moment.',
    failure: 'The followed people could not be loaded.',
  },
} as const;

const step = 10;

export function FollowList({ navigation, userID, isFollowers }: Props) {
  const { stored, nobody, failure } = kinds[isFollowers ? 'followers' : 'following'];
  const start = useSelector((state) =>
    userID === state.userProfileData?.id ? state[stored] : undefined,
  );
  // The server gives the lists of a private person only to their followers.
  const isPrivate = useSelector(
    (state) =>
      profileSlot.seenBy(userID ?? '', state).user.otherUserData.is_private &&
      selectFollowStatus(state, userID ?? undefined, undefined) !== followStatuses.following,
  );
  const blockedIDs = useSelector(({ user }) => user.newlyBlockedIDs);

  const [list, setList] = useState({ isFollowers, firstSteps: 2 });
  const people = useGrowingRecords('userProfileDataCache', {
    of: [userID, list.isFollowers],
    step,
    firstSteps: list.firstSteps,
    start,
    ask: (count) =>
      APIManager.getFollowProfileIDs.ask(userID ?? undefined, isFollowers, false, count),
    idsOf: (response) => response.follow_ids,
  });
  // The other list starts with as many steps as this one has loaded.
  if (list.isFollowers !== isFollowers) {
    const loadedSteps = Math.ceil((people.loadedCount ?? 0) / step);
    setList({ isFollowers, firstSteps: Math.max(list.firstSteps, loadedSteps) });
  }

  return (
    <RowList
      loadStatus={people}
      empty={
        isPrivate ? (
          <EmptyState big heading="Profile is private" />
        ) : (
          <EmptyState big heading={nobody} subTitle={`${appName} is better with friends`} />
        )
      }
      failure={failure}
      // Remounts on a switch, so that the new list starts scrolled to the top.
      key={stored}
      keyOf={({ id }) => id}
      renderRow={(profile) => (
        <CachedUserListItem
          navigation={navigation}
          profile={profile}
          userType={profile.user_type}
        />
      )}
      rows={people.rows.filter(({ id }) => !blockedIDs.includes(id))}
    />
  );
}
