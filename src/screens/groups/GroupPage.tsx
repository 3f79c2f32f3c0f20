import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { dispatch } from '@/core/store';
import { colours } from '@/core/theme';
import * as groups from '@/state/groups/GroupsActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { hasFailed } from '@/ui_kit/loading/Course';
import { Pending } from '@/ui_kit/loading/Pending';
import { useLastHeld } from '@/ui_kit/loading/useLastHeld';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { GroupFeed } from './front/GroupFeed';
import { GroupBar, GroupHeader } from './front/GroupHeader';
import { GroupRules } from './front/GroupRules';
import type { GroupTab } from './front/GroupTabSwitch';
import { useAttachment } from './front/useAttachment';
import { groupFailure } from './group';
import { useGroup } from './useGroup';

/** A group: who is in it, its posts and its rules. */
export function GroupPage({ navigation, route }: PageProps<'GroupPage'>) {
  const { groupID } = route.params;
  const slot = useGroup(groupID, 'onOpening');
  // What a member is writing outlasts a visit to another group, which takes the record's place.
  const last = useLastHeld(groupID, slot.record);
  const group = last?.is_user_member ? last : slot.record;
  const attachment = useAttachment();
  // Only the server's word takes a member's page away: the group may have been deleted.
  const isLost = !slot.record && hasFailed(slot) && (!group || slot.reason !== undefined);
  const [groupFeedType, setGroupFeedType] = useState<GroupTab>('Feed');
  useEffect(() => () => forgetGroup(groupID), [groupID]);

  const handleToggle = (tab: GroupTab) => {
    setGroupFeedType(tab);
    if (tab === 'Feed') slot.reload();
  };
  const renderHeader = () => (
    <GroupHeader
      group={group}
      groupFeedType={groupFeedType}
      handleToggle={handleToggle}
      navigation={navigation}
    />
  );

  const tabs = {
    Feed: (
      <GroupFeed
        attachment={attachment}
        group={group}
        navigation={navigation}
        renderHeader={renderHeader}
        slot={slot}
      />
    ),
    About: (
      <ScrollView showsVerticalScrollIndicator={false}>
        {renderHeader()}
        <GroupRules fullDescription={group?.long_description} />
      </ScrollView>
    ),
  };
  return (
    <PageContainer headerBgColour={colours.splashYellow}>
      <View style={styles.body}>
        {isLost ? (
          <>
            <GroupBar navigation={navigation} />
            <Pending course={slot} failure={groupFailure} />
          </>
        ) : (
          tabs[groupFeedType]
        )}
      </View>
      <HomeTabBar navigation={navigation} />
    </PageContainer>
  );
}

function forgetGroup(groupID: number): void {
  dispatch(groups.clearGroupDetails(groupID));
  dispatch(groups.clearGroupInviteFriendsList(groupID));
  dispatch(groups.clearGroupMembersList(groupID));
  dispatch(groups.clearGroupAdminList(groupID));
  dispatch(groups.clearGroupFeed());
  dispatch(groups.setGroupPostAttachment({}));
}

const styles = StyleSheet.create({ body: { flex: 1 } });
