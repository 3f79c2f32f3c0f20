import type { ReactNode } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { feedLocations } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { FeedList } from '../../feed/FeedList';
import { PostPlaceholders } from '../../posts/PostPlaceholders';
import { ClosedGate } from '../ClosedGate';
import { isClosed } from '../group';
import type { GroupSlot } from '../useGroup';
import { GroupPostComposer } from './GroupPostComposer';

interface Props {
  slot: GroupSlot;
  navigation: NavigationHandle;
  renderHeader: () => ReactNode;
}

/** A group's posts. They aren't asked for until its record says that the user may see them. */
export function GroupFeed({ slot, navigation, renderHeader }: Props) {
  const { record: group } = slot;
  const isLoading = useSelector(({ groups }) => groups.groupDetailsLoading);

  if (!group || isClosed(group)) {
    return (
      <ScrollView
        refreshControl={
          <RefreshControl onRefresh={slot.refresh} refreshing={slot.state === 'refreshing'} />
        }
        showsVerticalScrollIndicator={false}
      >
        {renderHeader()}
        {group ? <ClosedGate /> : <PostPlaceholders count={4} />}
      </ScrollView>
    );
  }
  return (
    <FeedList
      feedLocation={feedLocations.FEED_PARTICULAR_GROUP}
      hasFields
      headerColour={colours.splashYellow}
      headerLoading={isLoading}
      headerRefreshHandler={slot.reload}
      isGroupMember={group.is_user_member}
      navigation={navigation}
      particularGroupID={group.group_id}
      renderHeader={() => (
        <>
          {renderHeader()}
          {group.is_user_member && (
            <GroupPostComposer groupID={group.group_id} navigation={navigation} />
          )}
        </>
      )}
    />
  );
}
