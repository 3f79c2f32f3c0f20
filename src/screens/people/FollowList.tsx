import { useState } from 'react';
import { appName } from '@/core/constants/appInfo';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import * as APIManager from '@/services/APIManager';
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
  const blockedIDs = useSelector(({ user }) => user.newlyBlockedIDs);

  // After a switch between followers and following, the new list loads as many pages as the
  // previous list had.
  const [pageCount, setPageCount] = useState(2);
  const [initial, setInitial] = useState({ isFollowers, pageCount });
  if (initial.isFollowers !== isFollowers) setInitial({ isFollowers, pageCount });

  const people = useGrowingRecords('userProfileDataCache', {
    of: [userID, isFollowers],
    step,
    firstSteps: initial.pageCount,
    start,
    ask: (count) => {
      setPageCount(count / step);
      return APIManager.getFollowProfileIDs.ask(userID ?? undefined, isFollowers, false, count);
    },
    idsOf: (response) => response.follow_ids,
  });

  return (
    <RowList
      loadStatus={people}
      empty={<EmptyState big heading={nobody} subTitle={`${appName} is better with friends`} />}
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
