import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { TwoOptionToggle } from '@/ui_kit/buttons/TwoOptionToggle';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { FollowList } from './FollowList';

/** A user's followers and the people they follow, with a toggle between the two lists. */
export function FollowersPage({ navigation, route: { params } }: PageProps<'FollowersPage'>) {
  const [isFollowers, setIsFollowers] = useState(params.isFollowers);
  return (
    <>
      <PageContainer headerBgColour={colours.headerGrey}>
        <PageHeader centerBackButton onBack={() => AppManager.goBackPage(1, navigation)}>
          <View style={styles.toggle}>
            <TwoOptionToggle
              active={isFollowers ? 'Followers' : 'Following'}
              leftName="Followers"
              rightName="Following"
              toggle={() => setIsFollowers(!isFollowers)}
            />
          </View>
        </PageHeader>
        <FollowList isFollowers={isFollowers} navigation={navigation} userID={params.userID} />
      </PageContainer>
      <HomeTabBar navigation={navigation} />
    </>
  );
}

const styles = StyleSheet.create({ toggle: { paddingVertical: 6 } });
