import { View } from 'react-native';
import { useSelector } from '@/core/store';
import { CorValues } from '@/core/theme';
import { useCached } from '@/server/caches/useCached';
import { CachedUserListItem } from '@/ui_kit/people/CachedUserListItem';
import { type CardProps, Section } from './Section';

const most = 2;
const rowHeight = CorValues.smallProfilePicSize + CorValues.padding;

/** The first followers whom the user doesn't follow back. Following one reveals the next. */
export function TopFollowersCard({
  navigation,
  onAllFollowers,
}: CardProps & { onAllFollowers: () => void }) {
  const ids = useSelector(({ topFollowerUsersIDCache }) => topFollowerUsersIDCache);
  const profiles = useCached('userProfileDataCache', ids, { limit: most });
  if (ids.length === 0) return null;
  return (
    <Section link={{ title: 'View all', onPress: onAllFollowers }} title="Follow them back">
      {/* Reserves the height of the profiles that are still loading. */}
      <View style={{ minHeight: Math.min(ids.length, most) * rowHeight }}>
        {profiles.map((profile) => (
          <CachedUserListItem
            key={profile.id}
            navigation={navigation}
            profile={profile}
            userType={profile.user_type}
          />
        ))}
      </View>
    </Section>
  );
}
