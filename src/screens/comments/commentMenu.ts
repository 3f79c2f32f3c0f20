import { navigablePages } from '@/core/constants/places';
import { followStatuses } from '@/core/constants/server';
import type { Menu } from '@/core/dialogs/showMenu';
import type { NavigationHandle } from '@/core/navigation';
import type { Reported } from '@/core/navigation/params';
import { getState } from '@/core/store';
import type { CommentRecord, FollowStatus } from '@/server/caches/entityRecords';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { selectFollowStatus } from '@/state/user/follows';

/** The menu for another user's comment or discussion entry. */
export function otherUsersCommentMenu(
  { id: itemID, user_data: author }: Pick<CommentRecord, 'id' | 'user_data'>,
  itemType: Reported['itemType'],
  navigation: NavigationHandle,
): Menu {
  if (!author) return [];
  const userID = author.id;
  const state = getState();
  const status =
    state.user.pendingFollows.get(userID)?.status ??
    selectFollowStatus(state, userID, author.follow_data?.following_status);
  return [
    {
      text: 'Report as spam or inappropriate',
      action: () =>
        AppManager.gotoPage(
          navigablePages.reportUser,
          { userID, itemID, itemType },
          false,
          navigation,
        ),
    },
    getCurrentFollowTextAndAction(userID, status),
  ];
}

const waysBack: Partial<Record<FollowStatus, string>> = {
  [followStatuses.following]: 'Unfollow',
  [followStatuses.pending]: 'Cancel follow request',
};

function getCurrentFollowTextAndAction(userID: number, status: FollowStatus | undefined) {
  const wayBack = status && waysBack[status];
  return {
    text: wayBack ?? 'Follow',
    action: () =>
      APIManager.changeFollowOverSocket(userID, !wayBack, (answer) => {
        if (AppManager.getField(answer, 'new_notifying_user_ids.length'))
          AppManager.showAlert('Follow request sent!');
      }),
  };
}
