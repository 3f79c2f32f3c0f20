import { ScrollView, StyleSheet } from 'react-native';
import { feedLocations } from '@/core/constants/places';
import { dispatch } from '@/core/store';
import { getSingleFeedItem } from '@/state/feed/FeedActionCreators';
import { postSlot } from '@/state/slots';
import { images } from '@/ui_kit/images/images';
import { Pending } from '@/ui_kit/loading/Pending';
import { useSlot } from '@/ui_kit/loading/useSlot';
import type { PageProps } from '../page';
import { PostCard } from './PostCard';
import { PostFrame } from './PostFrame';
import { PostPlaceholders } from './PostPlaceholders';
import { PostShareMenu } from './PostShareMenu';

const feedLocation = feedLocations.FEED_SINGLE_POST;

/** A single post, opened from a notification or a comment. */
export function SingleFeedPage({ navigation, route }: PageProps<'SingleFeedPage'>) {
  const { feedItemID, headerTitle } = route.params;
  const { record: post, ...loadStatus } = useSlot({
    slot: postSlot,
    id: feedItemID,
    idIn: ({ newFeed }) => newFeed.singleFeedItemObject?.feed_item_id,
    recordIn: ({ newFeed }) => newFeed.singleFeedItemObject,
    load: () => dispatch(getSingleFeedItem(feedItemID)),
  });

  return (
    <PostFrame
      heading={headerTitle || 'Post'}
      navigation={navigation}
      picture={images['final-images/tagged-item-icon.png']}
    >
      {/* Scrolls, because a long post on a small phone would push the comments button off
          screen. */}
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        {post ? (
          <PostCard feedLocation={feedLocation} navigation={navigation} post={post} />
        ) : (
          <Pending
            loadStatus={loadStatus}
            failure="This post could not be loaded."
            placeholder={<PostPlaceholders />}
          />
        )}
      </ScrollView>
      <PostShareMenu feedLocation={feedLocation} navigation={navigation} />
    </PostFrame>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
