import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { hasFailed } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { useReloadOnAcceptance } from '@/ui_kit/loading/useReloadOnAcceptance';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { GroupFeed } from './front/GroupFeed';
import { GroupBar, GroupHeader } from './front/GroupHeader';
import type { GroupTab } from './front/GroupTabSwitch';
import { useAttachment } from './front/useAttachment';
import { groupFailure } from './group';
import { useGroup, useGroupSelector } from './useGroup';

/** A group's page: its header, its posts and its rules. */
export function GroupPage({ navigation, route }: PageProps<'GroupPage'>) {
  const { groupID } = route.params;
  const { group, loadStatus } = useGroup(groupID, 'onOpening');
  useReloadOnAcceptance(branchIODeeplinkTypes.GROUP, groupID, loadStatus);
  const isFocused = useIsFocused();
  // A covered page shows no placeholders, so that it keeps its scroll position.
  const isLoading = useGroupSelector(groupID, (slice) => slice.groupDetailsLoading) && isFocused;
  const attachment = useAttachment(groupID);
  const hasLoadFailed = !group && hasFailed(loadStatus);
  const [groupFeedType, setGroupFeedType] = useState<GroupTab>('Feed');

  const handleToggle = (tab: GroupTab) => {
    setGroupFeedType(tab);
    if (tab === 'Feed') loadStatus.reload();
  };
  const renderHeader = () => (
    <GroupHeader
      group={group}
      groupFeedType={groupFeedType}
      handleToggle={handleToggle}
      isLoading={isLoading}
      navigation={navigation}
    />
  );

  const tabs = {
    Feed: (
      <GroupFeed
        attachment={attachment}
        group={group}
        isLoading={isLoading}
        loadStatus={loadStatus}
        navigation={navigation}
        renderHeader={renderHeader}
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
        {hasLoadFailed ? (
          <>
            <GroupBar navigation={navigation} />
            <Pending loadStatus={loadStatus} failure={groupFailure} />
          </>
        ) : (
          tabs[groupFeedType]
        )}
      </View>
      <HomeTabBar navigation={navigation} />
    </PageContainer>
  );
}

const GroupRules = ({ fullDescription }: { fullDescription?: string | null }) => (
  <View style={styles.rules}>
    <Text role="heading" style={textStyle('large-bold-black')}>
      Group Rules
    </Text>
    <View style={styles.line} />
    <Text style={styles.text}>{fullDescription}</Text>
  </View>
);

const styles = StyleSheet.create({
  body: { flex: 1 },
  rules: { gap: 12, paddingHorizontal: CorValues.padding, paddingVertical: 20 },
  line: { backgroundColor: colours.sectionBorderColor, height: 1 },
  text: { ...textStyle('large-regular-black'), lineHeight: 22 },
});
