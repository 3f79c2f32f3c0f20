import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { demoteAdmin } from '@/state/groups/GroupsActionCreators';
import type { GroupMember } from '@/state/groups/records';
import { useOwnID } from '@/state/user/useOwnID';
import { PillButton, pillColours } from '@/ui_kit/buttons/PillButton';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useSending } from '@/ui_kit/buttons/useSending';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Pending } from '@/ui_kit/loading/Pending';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { nameOf, openProfile } from '@/ui_kit/people/person';
import { useGroupPeople } from '../useGroup';

interface Props {
  groupID: number;
  navigation: NavigationHandle;
}

/** A group's admins. The user's own row has no demote button. */
export function GroupAdmins({ groupID, navigation }: Props) {
  const { people: admins, ...loadStatus } = useGroupPeople('currentGroupAdmins', groupID);
  const ownID = useOwnID();
  if (loadStatus.state !== 'ready') {
    return (
      <Pending
        loadStatus={loadStatus}
        failure="The admins could not be loaded."
        placeholder={<AdminsPlaceholder />}
      />
    );
  }
  return (
    <View style={styles.block}>
      {admins.map((admin) => (
        <PersonRow
          key={admin.user_id}
          onPress={(id) => openProfile(id, navigation)}
          person={admin}
          shows="nothing"
        >
          {admin.user_id !== ownID && <DemoteButton admin={admin} groupID={groupID} />}
        </PersonRow>
      ))}
      <View style={styles.foot}>
        <PillButton
          colours={dark}
          onPress={() =>
            AppManager.gotoPage(
              navigablePages.AddGroupAdminPage,
              { groupId: groupID },
              false,
              navigation,
            )
          }
          style={styles.add}
          title={admins.length > 0 ? 'Add another admin' : 'Add an admin'}
          titleStyle="large-semiBold-white"
        />
      </View>
    </View>
  );
}

function DemoteButton({ admin, groupID }: { admin: GroupMember; groupID: number }) {
  const { isSending, send } = useSending();
  const demote = () => dispatch(demoteAdmin({ group_id: groupID, user_id: admin.user_id }, false));
  return (
    <PressArea
      aria-busy={isSending}
      aria-label={`Demote ${nameOf(admin)}`}
      hitSlop={10}
      onPress={() => send(demote)}
    >
      {isSending ? (
        <ActivityIndicator color={colours.darkGrey} />
      ) : (
        <ScaledIcon source={sharedPictures.bin} />
      )}
    </PressArea>
  );
}

const AdminsPlaceholder = () => (
  <View style={styles.block}>
    <Placeholders count={4}>
      <PersonRowPlaceholder end={{ height: 30, radius: 4, width: 20 }} />
    </Placeholders>
    <View style={styles.foot}>
      <Placeholder height={50} radius={25} />
    </View>
  </View>
);

const dark = pillColours(colours.headingBlack, colours.white);

const styles = StyleSheet.create({
  block: { paddingVertical: CorValues.halfPadding },
  foot: { padding: CorValues.padding, paddingTop: CorValues.halfPadding },
  add: { height: 50 },
});
