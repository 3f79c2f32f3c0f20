import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { dispatch } from '@/core/store';
import { colours } from '@/core/theme';
import * as groups from '@/state/groups/GroupsActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { hasFailed } from '@/ui_kit/loading/Course';
import { Pending } from '@/ui_kit/loading/Pending';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { GroupFeed } from './front/GroupFeed';
import { GroupBar, GroupHeader } from './front/GroupHeader';
import { GroupRules } from './front/GroupRules';
import type { GroupTab } from './front/GroupTabSwitch';
import { groupFailure } from './group';
import { useGroup } from './useGroup';

/** A group: who is in it, its posts and its rules. */
export function GroupPage({ navigation, route }: PageProps<'GroupPage'>) {
  const { groupID } = route.params;
  const slot = useGroup(groupID, 'onOpening');
  const [groupFeedType, setGroupFeedType] = useState<GroupTab>('Feed');
  useEffect(() => () => forgetGroup(groupID), [groupID]);

  const handleToggle = (tab: GroupTab) => {
    setGroupFeedType(tab);
    if (tab === 'Feed') slot.reload();
  };
  const renderHeader = () => (
    <GroupHeader
      group={slot.record}
      groupFeedType={groupFeedType}
      handleToggle={handleToggle}
      navigation={navigation}
    />
  );

  const tabs = {
    Feed: <GroupFeed navigation={navigation} renderHeader={renderHeader} slot={slot} />,
    About: (
      <ScrollView showsVerticalScrollIndicator={false}>
        {renderHeader()}
        <GroupRules fullDescription={slot.record?.long_description} />
      </ScrollView>
    ),
  };
  return (
    <PageContainer headerBgColour={colours.splashYellow}>
      <View style={styles.body}>
        {!slot.record && hasFailed(slot) ? (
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
