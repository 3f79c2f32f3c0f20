import { memo } from 'react';
import { View } from 'react-native';
import { FeedPostActionBar } from './card/FeedPostActionBar';
import { FeedPostHeader } from './card/FeedPostHeader';
import { PostSubject } from './card/PostSubject';
import { PostText } from './card/PostText';
import { postStyles } from './card/postStyles';
import type { ShownPost } from './post';

/**
 * A post of any kind. The card has no state of its own: actions update the post in the store, so a
 * change appears in every feed that contains the post.
 */
export const PostCard = memo(function PostCard(shown: ShownPost) {
  return (
    <View role="article" style={postStyles.card} testID={`post-${shown.post.feed_item_id}`}>
      <FeedPostHeader {...shown} />
      <PostText {...shown} />
      <PostSubject {...shown} />
      <FeedPostActionBar {...shown} />
    </View>
  );
});
