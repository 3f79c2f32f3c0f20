import { followStatuses } from '@/core/constants/server';
import { showAlert } from '@/core/dialogs/alerts';
import type { Menu } from '@/core/dialogs/showMenu';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import type { Reported } from '@/core/navigation/params';
import { getField } from '@/core/records';
import { getState } from '@/core/store';
import type { CommentRecord, FollowStatus } from '@/server/caches/entityRecords';
import { changeFollowOverSocket } from '@/state/user/changeFollow';

/** What can be done about a comment or a discussion entry of somebody else. */
export function menuOfOthers(
  { id: itemID, user_data: author }: Pick<CommentRecord, 'id' | 'user_data'>,
  itemType: Reported['itemType'],
  navigation: NavigationHandle,
): Menu {
  if (!author) return [];
  const userID = author.id;
  const status = getState().user.follows.get(userID)?.status;
  return [
    {
      text: 'Report as spam or inappropriate',
      action: () => gotoPage('ReportUserPage', { userID, itemID, itemType }, false, navigation),
    },
    getCurrentFollowTextAndAction(userID, status ?? author.follow_data?.following_status),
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
      changeFollowOverSocket(userID, !wayBack, (answer) => {
        if (getField(answer, 'new_notifying_user_ids.length')) showAlert('Follow request sent!');
      }),
  };
}
