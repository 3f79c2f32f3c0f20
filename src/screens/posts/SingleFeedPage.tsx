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

/** One post by itself, as an alert or a comment leads to it. */
export function SingleFeedPage({ navigation, route }: PageProps<'SingleFeedPage'>) {
  const { feedItemID, headerTitle } = route.params;
  const slot = useSlot({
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
      {/* A long text on a small phone would put the comments out of reach. */}
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        {slot.record ? (
          <PostCard feedLocation={feedLocation} navigation={navigation} post={slot.record} />
        ) : (
          <Pending
            loadStatus={slot}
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
