import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { navigablePages } from '@/core/constants/places';
import { dispatch, useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import {
  getOtherUserGroupMembership,
  getUserGroupMembership,
  reloadUserGroupsSilently,
} from '@/state/groups/GroupsActionCreators';
import { profileGroupsSlot } from '@/state/slots';
import { GroupRow, GroupRowPlaceholder } from '@/ui_kit/groups/GroupRow';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { hasFailed, isPending } from '@/ui_kit/loading/LoadStatus';
import { useSlot } from '@/ui_kit/loading/useSlot';
import { NoCards, ProfileList } from './ProfileList';
import type { ViewProps } from './views';

interface Props extends ViewProps {
  onCreate: () => void;
}

/** The groups that the profile's user is a member of. */
export function ProfileGroupsTab(props: Props) {
  const { userID, isOwnAccount, navigation, onCreate, ...scrolling } = props;
  const {
    record: groups,
    refresh,
    ...request
  } = useSlot({
    slot: isOwnAccount ? undefined : profileGroupsSlot,
    id: userID,
    idIn: ({ groups }) => (isOwnAccount ? userID : groups.otherUserGroupMembershipUserId),
    recordIn: ({ groups }) =>
      isOwnAccount ? groups.userGroupMembership : groups.otherUserGroupMembership,
    load: () =>
      dispatch(isOwnAccount ? getUserGroupMembership(userID) : getOtherUserGroupMembership(userID)),
  });
  // Joining, leaving or creating a group reloads the user's own groups from outside this tab.
  const isReloaded = useSelector(({ groups }) => isOwnAccount && groups.userGroupMembershipLoading);
  const loadStatus =
    isReloaded && !isPending(request) ? { ...request, state: 'loading' as const } : request;

  // The user's own groups may have changed on another device. An error stays, without another toast,
  // until the groups can be loaded. Only the tab's own request takes it away.
  const update = useEffectEvent(async () => {
    if (!isOwnAccount || isPending(request)) return;
    const { ok } = await dispatch(reloadUserGroupsSilently());
    if (ok && hasFailed(request)) request.tryAgain();
  });
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) update();
  }, [isFocused]);

  const open = (groupID: number) =>
    AppManager.gotoPage(navigablePages.GroupPage, { groupID }, false, navigation);

  return (
    <ProfileList
      {...scrolling}
      loadStatus={loadStatus}
      empty={
        isOwnAccount ? (
          <NoCards
            create={{ title: 'Create a Group', onPress: onCreate }}
            heading="You haven't created or joined a group yet."
            picture={sharedPictures.noGroups}
          />
        ) : (
          <NoCards
            heading="They are not part of any groups yet."
            picture={sharedPictures.noGroups}
          />
        )
      }
      failure="The groups could not be loaded."
      keyOf={({ group_id }) => group_id}
      onRefresh={refresh}
      placeholder={placeholder}
      renderRow={(group) => <GroupRow group={group} look="membership" onPress={open} />}
      rows={isPending(loadStatus) ? undefined : groups}
    />
  );
}

const placeholder = (
  <Placeholders count={4}>
    <GroupRowPlaceholder look="membership" />
  </Placeholders>
);
