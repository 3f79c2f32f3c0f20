import type { ReactNode } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { feedLocations } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { colours } from '@/core/theme';
import { checkGroup } from '@/state/groups/GroupsActionCreators';
import { FeedList } from '../../feed/FeedList';
import { PostPlaceholders } from '../../posts/PostPlaceholders';
import { isLockedOut } from '../group';
import { PrivateGroupNotice } from '../MembersGate';
import type { LoadedGroup } from '../useGroup';
import { GroupPostComposer } from './GroupPostComposer';
import type { Attachment } from './useAttachment';

interface Props extends LoadedGroup {
  /** The group's details are being loaded. */
  isLoading: boolean;
  attachment: Attachment;
  navigation: NavigationHandle;
  renderHeader: () => ReactNode;
}

/** A group's posts. They are requested only once the group has loaded and the user may see them. */
export function GroupFeed({
  group,
  loadStatus,
  isLoading,
  attachment,
  navigation,
  renderHeader,
}: Props) {
  if (!group || isLockedOut(group)) {
    return (
      <ScrollView
        refreshControl={
          <RefreshControl
            onRefresh={loadStatus.refresh}
            refreshing={loadStatus.state === 'refreshing'}
          />
        }
        showsVerticalScrollIndicator={false}
      >
        {renderHeader()}
        {group ? <PrivateGroupNotice /> : <PostPlaceholders count={4} />}
      </ScrollView>
    );
  }
  return (
    <FeedList
      feedLocation={feedLocations.FEED_PARTICULAR_GROUP}
      hasFields
      headerColour={colours.splashYellow}
      headerLoading={isLoading}
      headerRefreshHandler={loadStatus.reload}
      isGroupMember={group.is_user_member}
      navigation={navigation}
      particularGroupID={group.group_id}
      renderHeader={() => (
        <>
          {renderHeader()}
          {group.is_user_member && (
            <GroupPostComposer
              attachment={attachment}
              groupID={group.group_id}
              navigation={navigation}
              onRefused={() => dispatch(checkGroup(group.group_id))}
            />
          )}
        </>
      )}
    />
  );
}
