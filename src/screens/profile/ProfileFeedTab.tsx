import { useIsFocused } from '@react-navigation/native';
import { useSelector } from '@/core/store';
import { FeedList } from '../feed/FeedList';
import type { ViewProps } from './views';

export function ProfileFeedTab({ userID, isOwnAccount, header, ...feed }: ViewProps) {
  const isProfileLoading = useSelector(({ user }) => user.loadingOtherUserData);
  // `loadingOtherUserData` refers to the focused profile. A covered page ignores it, to keep its
  // posts and its scroll position.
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
