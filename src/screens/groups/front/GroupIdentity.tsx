import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import type { GroupDetails } from '@/state/groups/records';
import { GroupPhoto } from '@/ui_kit/groups/GroupPhoto';
import { FoldedLines } from '@/ui_kit/html/FoldedLines';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { MemberPictures } from '@/ui_kit/people/MemberPictures';
import { isLockedOut } from '../group';

interface Props {
  /** Undefined while the group is loading. */
  group: GroupDetails | undefined;
  navigation: NavigationHandle;
}

const photo = 100;
/** How many points the picture overlaps the yellow bar above it. */
const raised = CorValues.profilePicSize / 2.5;

/** A group's picture, name, members and description. */
export function GroupIdentity({ group, navigation }: Props) {
  const [isExpanded, setExpanded] = useState(false);
  if (!group) return <IdentityPlaceholder />;

  const { group_id: groupId, member_count: memberCount = 0, is_user_member: isUserMember } = group;
  const openMembers = () =>
    AppManager.gotoPage(
      navigablePages.GroupMembersPage,
      { groupId, memberCount, isUserMember },
      false,
      navigation,
    );
  return (
    <View style={styles.identity}>
      <View style={styles.row}>
        <GroupPhoto
          isPrivate={group.is_group_private}
          size={photo}
          source={{ uri: group.group_photo }}
        />
        <View style={styles.texts}>
          <Text numberOfLines={2} role="heading" style={styles.name}>
            {group.name}
          </Text>
          {group.member_pictures && (
            <MemberPictures
              disableOnPress={isLockedOut(group)}
              memberCount={memberCount}
              memberPictures={group.member_pictures}
              onMemberCountPressed={openMembers}
            />
          )}
        </View>
      </View>
      <FoldedLines
        font={textStyle('regular-regular-black')}
        isExpanded={isExpanded}
        lines={2}
        onToggle={() => setExpanded(!isExpanded)}
        text={group.description ?? ''}
        toggleFont={textStyle('regular-bold-textBlack')}
      />
    </View>
  );
}

const IdentityPlaceholder = () => (
  <Placeholders style={styles.identity}>
    <View style={styles.row}>
      <Placeholder height={photo} width={photo} />
      <View style={styles.texts}>
        <Placeholder height={20} width={CorValues.fullWidth / 2} />
        <View style={styles.members}>
          <Placeholder height={20} radius={10} width={20} />
          <Placeholder width={CorValues.fullWidth / 5} />
        </View>
      </View>
    </View>
    <View style={styles.row}>
      <Placeholder height={20} />
    </View>
  </Placeholders>
);

const styles = StyleSheet.create({
  identity: { gap: 12, marginTop: -raised },
  row: { flexDirection: 'row', gap: 10, paddingHorizontal: CorValues.padding },
  texts: { alignItems: 'flex-start', flex: 1, gap: 6, paddingTop: raised + 8 },
  name: { ...textStyle('extraExtraLarge-semiBold-black'), lineHeight: 23, maxWidth: '100%' },
  members: { alignItems: 'center', flexDirection: 'row', gap: 8 },
});
