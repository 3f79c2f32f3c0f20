import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { showMenu } from '@/core/dialogs/showMenu';
import { goBackToFirstPage, type NavigationHandle } from '@/core/navigation';
import { CorValues, colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import type { GroupDetails } from '@/state/groups/records';
import { PillButton, pillColours } from '@/ui_kit/buttons/PillButton';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { MembershipButton } from '@/ui_kit/groups/MembershipButton';
import { useMembership } from '@/ui_kit/groups/useMembership';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { rowPill } from '@/ui_kit/people/RowButton';
import { GroupIdentity } from './GroupIdentity';
import { type GroupTab, GroupTabSwitch } from './GroupTabSwitch';

const badge: ImageRequireSource = require('../../../../final-assets/images/group-page/group-page-header-icon.png');

interface OfGroup {
  group: GroupDetails;
  navigation: NavigationHandle;
}

interface BarProps {
  /** Undefined until the group has loaded. */
  group?: GroupDetails;
  navigation: NavigationHandle;
}

interface Props extends BarProps {
  groupFeedType: GroupTab;
  handleToggle: (tab: GroupTab) => void;
  /** The group's details are being loaded. */
  isLoading: boolean;
}

/** The header above both tabs of a group's page. It scrolls with their content. */
export function GroupHeader({ group, isLoading, navigation, groupFeedType, handleToggle }: Props) {
  const shown = isLoading ? undefined : group;
  return (
    <View style={styles.header}>
      <GroupBar group={group} navigation={navigation} />
      <GroupIdentity group={shown} navigation={navigation} />
      <View style={styles.buttons}>
        {shown ? (
          <Buttons group={shown} navigation={navigation} />
        ) : (
          <>
            <Placeholder {...button} radius={50} />
            <Placeholder {...button} radius={50} />
          </>
        )}
      </View>
      <GroupTabSwitch active={groupFeedType} toggle={handleToggle} />
    </View>
  );
}

/**
 * The yellow bar at the top. Admins get no "Leave group" here: they leave from the edit page, which
 * makes sure that one admin remains.
 */
export const GroupBar = ({ group, navigation }: BarProps) => (
  <ImageHeader
    buttonStyles={styles.side}
    imageBackgroundColour={colours.splashYellow}
    imageSource={badge}
    onBack={() => AppManager.goBackPage(1, navigation)}
    rightElement={
      group?.is_user_member &&
      !group.is_user_admin && <MoreButton group={group} navigation={navigation} />
    }
    style={styles.bar}
  />
);

function MoreButton({ group, navigation }: OfGroup) {
  const { leave } = useMembership(group);
  const action = async () => {
    if (await leave()) goBackToFirstPage(navigation);
  };
  const openMenu = () => showMenu([{ text: 'Leave group', action }]);
  return (
    <PressArea aria-label="Group options" hitSlop={16} onPress={openMenu}>
      <ScaledIcon size={0.65} source={images['final-images/vertical-submenu-icon.png']} />
    </PressArea>
  );
}

function Buttons({ group, navigation }: OfGroup) {
  const link = (title: string, page: 'EditGroupPage' | 'InviteFriendsPage') => (
    <PillButton
      {...rowPill}
      colours={outlined}
      onPress={() => AppManager.gotoPage(page, { groupID: group.group_id }, false, navigation)}
      style={[rowPill.style, button]}
      title={title}
    />
  );
  return (
    <>
      {group.is_user_admin ? (
        link('Edit group', navigablePages.EditGroupPage)
      ) : (
        <MembershipButton group={group} place="page" style={button} />
      )}
      {link('Invite friends', navigablePages.InviteFriendsPage)}
    </>
  );
}

const outlined = pillColours(colours.white, colours.black, colours.followButtonYellow);
const button = { height: 40, width: '48%' } as const;

const styles = StyleSheet.create({
  header: { backgroundColor: colours.white },
  bar: { backgroundColor: colours.splashYellow, paddingBottom: 10 },
  side: { top: 5 },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: CorValues.padding,
    paddingBottom: CorValues.halfPadding,
  },
});
