/*
 * Requests the pending people through `useRequest` and renders them from the store, as a single
 * section of RequestList. An answer is dispatched as an action, and both the list and the number
 * in the title follow the store's array. The load status drives the list, and its `refresh` also
 * serves as the list's refresh handler.
 */
import { StyleSheet } from 'react-native';
import { dispatch, useSelector } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import {
  getFollowRequests,
  handleFollowRequest,
} from '@/state/notifications/NotificationActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { TitleHeader } from '@/ui_kit/headers/TitleHeader';
import { images } from '@/ui_kit/images/images';
import { useRequest } from '@/ui_kit/loading/useRequest';
import type { PageProps } from '../page';
import { RequestList } from './RequestList';

/** The pending requests to follow the user's private account. */
export function FollowRequestsPage({ navigation }: PageProps<'FollowRequestsPage'>) {
  // The page keeps no copy of its own, so the title and the list can't disagree: three people give
  // "Follow requests (3)".
  const people = useSelector(({ notifications }) => notifications.followRequestsArray);
  const loadStatus = useRequest(null, () => dispatch(getFollowRequests()));
  // The one section gets a fixed id and no heading, as there are no groups to tell apart here.
  return (
    <PageContainer>
      <TitleHeader
        headerBgColour={colours.white}
        leftImage={images['final-images/wave-icon.png']}
        onBack={() => AppManager.goBackPage(1, navigation)}
        style={styles.header}
        title={`Follow requests (${people.length})`}
        titleImageSize={1}
        titleTextStyle={styles.title}
      />
      <RequestList
        loadStatus={loadStatus}
        navigation={navigation}
        onAnswer={(userID, isAccepted) => dispatch(handleFollowRequest(userID, isAccepted))}
        onRefresh={loadStatus.refresh}
        placeholder={{ count: 10 }}
        sections={[{ id: 0, people }]}
      />
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  header: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    marginBottom: CorValues.halfPadding,
    marginTop: 0,
  },
  // Matches the heading size of the other notification pages.
  title: { fontSize: AppManager.getAdjustedFontSize(22), marginLeft: CorValues.halfPadding },
});
