import { StyleSheet } from 'react-native';
import { followStatuses } from '@/core/constants/server';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { CorValues } from '@/core/theme';
import { useCached } from '@/server/caches/useCached';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import { SectionHeading } from '@/ui_kit/lists/SectionHeading';
import { CachedUserListItem } from '@/ui_kit/people/CachedUserListItem';

interface Props {
  navigation: NavigationHandle;
  /** Puts contacts that the user doesn't follow yet at the top of the list. */
  showContactUsers?: boolean;

  // Not used by the app yet.

  /** Shortens the list and adds a heading whose "View All" link calls `onAllInfluencers`. */
  showViewAll?: boolean;
  onAllInfluencers?: () => void;
  viewPadding?: number;
}

/**
 * The users that the server promotes, each with a follow button. Renders nothing if there are none.
 */
export function InfluencerList({
  navigation,
  showViewAll = false,
  onAllInfluencers = () => {},
  viewPadding = CorValues.padding,
  showContactUsers = false,
}: Props) {
  const promotedIDs = useSelector(({ influencerUsersIDCache }) => influencerUsersIDCache);
  const contactIDs = useSelector(({ userContactsData }) => userContactsData.userIDArray);
  const promoted = useCached('userProfileDataCache', promotedIDs, { limit: showViewAll ? 10 : 50 });
  const contacts = useCached('userProfileDataCache', (showContactUsers && contactIDs) || [], {
    limit: 20,
  });
  if (promotedIDs.length === 0) return null;

  const notFollowed = contacts.filter(
    ({ follow_data }) => follow_data?.following_status === followStatuses.notFollowing,
  );

  return (
    <>
      {showViewAll && (
        <SectionHeading
          link={{ title: 'View All', onPress: onAllInfluencers }}
          title="You might want to follow"
        />
      )}
      <LoadMoreList
        dataList={[...notFollowed, ...promoted]}
        keyExtractor={({ id }) => String(id)}
        listContainerStyles={{ paddingHorizontal: viewPadding }}
        renderRow={(profile) => (
          <CachedUserListItem
            navigation={navigation}
            profile={profile}
            style={styles.row}
            userType={profile.user_type}
          />
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({ row: { marginHorizontal: 0 } });
