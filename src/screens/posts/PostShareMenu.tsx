import { useIsFocused } from '@react-navigation/native';
import { dispatch, useSelector } from '@/core/store';
import { ShareMenu } from '@/sharing/ShareMenu';
import { setShareFeedState } from '@/state/feed/FeedActionCreators';
import { nothingShared } from '@/state/feed/newFeedSlice';
import type { ShownPost } from './post';

const close = () => dispatch(setShareFeedState(nothingShared));

/** The sheet that the cards of a place open. Two screens may show one place: the one in front has it. */
export function PostShareMenu({ feedLocation, navigation }: Omit<ShownPost, 'post'>) {
  const isInFront = useIsFocused();
  const { episodeID, podcastID, playlistID } = useSelector(({ newFeed: { shareFeedState } }) =>
    isInFront && shareFeedState.feedLocation === feedLocation ? shareFeedState : nothingShared,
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
