import { useState } from 'react';
import * as APIManager from '@/services/APIManager';
import { GreyPage } from '@/ui_kit/frames/GreyPage';
import { RowList } from '@/ui_kit/lists/RowList';
import { hasFailed } from '@/ui_kit/loading/LoadStatus';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import { CachedUserListItem } from '@/ui_kit/people/CachedUserListItem';
import type { PageProps } from '../page';
import { unblock } from './changeBlock';

/** Lists the blocked users, each with an "Unblock" button. */
export function BlockedUsersPage({ navigation }: PageProps<'BlockedUsersPage'>) {
  const blocked = useGrowingRecords('userProfileDataCache', {
    of: 'blocked',
    step: 10,
    ask: APIManager.getBlockedUserIDs.ask,
    idsOf: (response) => response.blocked_user_ids ?? response.block_user_ids,
  });
  /**
   * By user id. A row keeps showing "Unblocking" after success, until the reload removes the row.
   */
  const [unblocking, setUnblocking] = useState<Record<number, 'asked' | 'done' | undefined>>({});

  const onUnBlock = async (userID: number) => {
    if (unblocking[userID]) return;
    setUnblocking((marks) => ({ ...marks, [userID]: 'asked' }));
    const { ok } = await unblock(userID);
    setUnblocking((marks) => ({ ...marks, [userID]: ok ? 'done' : undefined }));
    if (ok) blocked.reload();
  };

  return (
    <GreyPage navigation={navigation} title="Blocked Users">
      <RowList
        loadStatus={blocked}
        empty={null}
        failure="The blocked users could not be loaded."
        keyOf={({ id }) => id}
        renderRow={(profile) => (
          <CachedUserListItem
            buttonType="BLOCK"
            navigation={navigation}
            profile={profile}
            userButtonPressed={onUnBlock}
            userButtonTitle={unblocking[profile.id] ? 'Unblocking' : 'Unblock'}
          />
        )}
        rows={blocked.rows.filter(({ id }) => !hasFailed(blocked) || unblocking[id] !== 'done')}
      />
    </GreyPage>
  );
}
