import { StyleSheet } from 'react-native';
import { counted } from '@/ui_kit/format/counted';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import type { PageProps } from '../page';
import { PostFrame } from '../posts/PostFrame';
import { ListenerReviewsList, listenersPicture } from './ListenerReviewsList';

/** The listeners of an episode, or of a whole show. */
export function FriendListensPage({ navigation, route }: PageProps<'FriendListensPage'>) {
  const { episodeID, podcastID, listenCount } = route.params;
  return (
    <PostFrame
      heading={listenCount > 0 ? counted(listenCount, 'Listener') : 'Listeners'}
      navigation={navigation}
      picture={listenersPicture}
    >
      {episodeID ? (
        <ListenerReviewsList episodeID={episodeID} navigation={navigation} />
      ) : podcastID ? (
        <ListenerReviewsList isPodcast navigation={navigation} podcastID={podcastID} />
      ) : (
        // The service has no endpoint for the listeners of a playlist.
        <EmptyState
          heading="The listeners of a list can’t be shown"
          imageSource={listenersPicture}
          style={styles.whole}
        />
      )}
    </PostFrame>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
