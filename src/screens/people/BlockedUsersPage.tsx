import { useEffect, useState } from 'react';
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
    idsOf: (response) => response.blocked_user_ids ?? response.block_user_ids ?? [],
  });
  /** The ids of the users whose request is in flight. */
  const [unblocking, setUnblocking] = useState<readonly number[]>([]);
  /** Unblocked since the list was loaded. Their rows say "Unblocking" until the reload. */
  const [unblocked, setUnblocked] = useState<readonly number[]>([]);
  const isPressed = (userID: number) => [...unblocking, ...unblocked].includes(userID);

  const onUnBlock = async (userID: number) => {
    if (isPressed(userID)) return;
    setUnblocking((ids) => [...ids, userID]);
    const { ok } = await unblock(userID);
    setUnblocking((ids) => ids.filter((id) => id !== userID));
    if (!ok) return;
    setUnblocked((ids) => [...ids, userID]);
    blocked.reload();
  };
  const isLoaded = blocked.state === 'ready';
  useEffect(() => {
    if (isLoaded) setUnblocked([]);
  }, [isLoaded]);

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
            userButtonTitle={isPressed(profile.id) ? 'Unblocking' : 'Unblock'}
          />
        )}
        rows={blocked.rows.filter(({ id }) => !hasFailed(blocked) || !unblocked.includes(id))}
      />
    </GreyPage>
  );
}
