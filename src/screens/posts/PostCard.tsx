import { memo } from 'react';
import { View } from 'react-native';
import { FeedPostActionBar } from './card/FeedPostActionBar';
import { FeedPostHeader } from './card/FeedPostHeader';
import { PostSubject } from './card/PostSubject';
import { PostText } from './card/PostText';
import { postStyles } from './card/postStyles';
import type { ShownPost } from './post';

/**
 * A post of any kind. It keeps nothing of its own: what is done to it changes the post in the store,
 * and so shows wherever that lies.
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
