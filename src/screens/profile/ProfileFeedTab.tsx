import { useIsFocused } from '@react-navigation/native';
import { useSelector } from '@/core/store';
import { FeedList } from '../feed/FeedList';
import type { ViewProps } from './views';

/** Somebody's posts. */
export function ProfileFeedTab({ userID, isOwnAccount, header, ...feed }: ViewProps) {
  const isProfileLoading = useSelector(({ user }) => user.loadingOtherUserData);
  // The flag is that of the profile in front. A covered page keeps its posts, and so its place.
  const isFocused = useIsFocused();
  return (
    <FeedList
      {...feed}
      feedLocation={isOwnAccount ? 'profile_feed' : 'particular_user'}
      parentLoading={!isOwnAccount && isProfileLoading && isFocused}
      particularUserID={userID}
      renderHeader={() => header}
    />
  );
}
