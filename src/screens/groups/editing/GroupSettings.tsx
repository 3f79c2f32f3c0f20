import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { cogModalTypes, removeModal, showModal } from '@/core/dialogs/ModalHost';
import { goBackToFirstPage, type NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import * as groups from '@/state/groups/GroupsActionCreators';
import type { GroupDetails } from '@/state/groups/records';
import { groupSlot } from '@/state/slots';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { ToggleSwitch } from '@/ui_kit/buttons/ToggleSwitch';
import { useSending } from '@/ui_kit/buttons/useSending';
import { SectionBand } from '@/ui_kit/headers/SectionBand';
import { reloadNewGroups } from '../group';

interface Props {
  group: GroupDetails;
  navigation: NavigationHandle;
}

const onlyAdmin =
  'Oops! As you are the only admin for this group, please add someone else as an admin before leaving';

const notes = {
  privacy:
    'Makes it so the feed and discussions are only visible to members. You will have to manually approve members.',
  leaving:
    'You won’t get messages from this group unless someone adds you back to the conversation.',
  deleting:
    'All admins have the ability to delete this group. You won’t be able to recover the group afterwards. ',
};

/**
 * Make a group private, leave it or delete it. The last two show only once the server accepts them.
 */
export function GroupSettings({ group, navigation }: Props) {
  const { group_id, name = '', is_group_private, is_user_admin } = group;
  const leaving = useSending();
  const deleting = useSending();
  const goHome = () => goBackToFirstPage(navigation);

  const countAdmins = () => groupSlot.seenBy(group_id).groups.currentGroupAdmins.length;
  const leave = () =>
    leaving.send(async () => {
      // An admin is in the list, so an empty one hasn't loaded.
      if (is_user_admin && countAdmins() === 0) {
        const reply = await dispatch(groups.getGroupAdmins(group_id));
        if (!reply.ok) return reply;
      }
      if (!is_user_admin || countAdmins() > 1)
        return dispatch(groups.leaveGroup({ group_id }, goHome));
      AppManager.showAlert(onlyAdmin);
      return { ok: true };
    });
  const onDeleted = () => {
    goHome();
    // The user may have gone back to the group's page meanwhile, which must see that the group is
    // gone.
    dispatch(groups.clearGroupDetails(group_id));
    reloadNewGroups();
  };
  const confirmed = () => {
    deleting.send(() => dispatch(groups.deleteGroup({ group_id }, onDeleted)));
    removeModal();
  };
  const askToDelete = () =>
    showModal(cogModalTypes.cogOption, {
      heading: 'Delete',
      subHeading: `Are you sure you want to delete group ${name}?`,
      leftOption: { message: 'Cancel', action: removeModal },
      rightOption: { message: 'Yes, delete', action: confirmed },
    });

  return (
    <>
      <Band title="PRIVACY" />
      <View style={styles.block}>
        <View style={styles.line}>
          <Text style={textStyle('large-semiBold-black')}>Make group private</Text>
          <ToggleSwitch
            aria-label="Make group private"
            isActive={is_group_private}
            switchPressed={(is_private) =>
              dispatch(groups.changeGroupVisibility({ group_id, is_private }))
            }
          />
        </View>
        <Text style={styles.note}>{notes.privacy}</Text>
      </View>
      <Exit isBusy={leaving.isSending} note={notes.leaving} onPress={leave} title="Leave Group" />
      <Exit
        isBusy={deleting.isSending}
        note={notes.deleting}
        onPress={askToDelete}
        title="Delete Group"
      />
    </>
  );
}

export const Band = ({ title }: { title: string }) => (
  <SectionBand colour={colours.yellow} title={title} />
);

interface ExitProps {
  title: string;
  note: string;
  isBusy: boolean;
  onPress: () => void;
}

const Exit = ({ title, note, isBusy, onPress }: ExitProps) => (
  <>
    <Band title={title} />
    <View style={styles.exit}>
      <Text style={styles.note}>{note}</Text>
      <PressArea aria-busy={isBusy} onPress={() => isBusy || onPress()} style={styles.link}>
        <Text style={textStyle('large-semiBold-linkBlue')}>{title}</Text>
        {isBusy && <ActivityIndicator color={colours.linkBlue} />}
      </PressArea>
    </View>
  </>
);

const { padding, halfPadding } = CorValues;

const styles = StyleSheet.create({
  block: { padding, paddingTop: halfPadding },
  exit: { padding, paddingBottom: halfPadding },
  line: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  note: { ...textStyle('medium-regular-darkTextGrey'), lineHeight: 19 },
  link: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: 12,
    minHeight: 44,
  },
});
