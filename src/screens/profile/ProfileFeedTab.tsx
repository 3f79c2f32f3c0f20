import { useIsFocused } from '@react-navigation/native';
import { useSelector } from '@/core/store';
import { profileSlot } from '@/state/slots';
import { FeedList } from '../feed/FeedList';
import type { ViewProps } from './views';

export function ProfileFeedTab({ userID, isOwnAccount, header, ...feed }: ViewProps) {
  const isProfileLoading = useSelector(
    (state) => profileSlot.seenBy(userID, state).user.loadingOtherUserData,
  );
  // A covered page ignores it, to keep its posts and its scroll position.
  const isFocused = useIsFocused();
  return (
    <FeedList
      {...feed}
      feedLocation={isOwnAccount ? 'profile_feed' : 'particular_user'}
      parentLoading={!isOwnAccount && isProfileLoading && isFocused}
      particularUserID={isOwnAccount ? undefined : userID}
      renderHeader={() => header}
    />
  );
}
