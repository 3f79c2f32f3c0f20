import { useIsFocused } from '@react-navigation/native';
import { dispatch, useSelector } from '@/core/store';
import { ShareMenu } from '@/sharing/ShareMenu';
import { setShareFeedState } from '@/state/feed/FeedActionCreators';
import { nothingShared } from '@/state/feed/newFeedSlice';
import type { ShownPost } from './post';

const close = () => dispatch(setShareFeedState(nothingShared));

/**
 * The share sheet for the post cards of one `feedLocation`. Two mounted screens can have the same
 * location, so only the focused screen opens the sheet.
 */
export function PostShareMenu({ feedLocation, navigation }: Omit<ShownPost, 'post'>) {
  const isFocused = useIsFocused();
  const { episodeID, podcastID, playlistID } = useSelector(({ newFeed: { shareFeedState } }) =>
    isFocused && shareFeedState.feedLocation === feedLocation ? shareFeedState : nothingShared,
  );
  return (
    <ShareMenu
      episodeID={episodeID}
      navigation={navigation}
      playlistID={playlistID}
      podcastID={podcastID}
      sharePopUpClosed={close}
    />
  );
}
