import { withFields } from '@/server/caches/arrivals';
import { type ArrivedPost, expectOwnPosts } from '@/server/ownPosts/arrivingPosts';
import { subjectOf } from '@/server/ownPosts/knownPosts';
import { type PostChange, watchPostChanges } from '@/server/ownPosts/postChanges';
import type { FeedItem } from './records';

export const withChange = (post: FeedItem, { text, mentions, stars, isHidden }: PostChange) =>
  withFields(post, {
    review_text: text,
    tagged_users: mentions,
    is_hidden: isHidden,
    linked_entity_data: stars === undefined ? undefined : { user_episode_rating: stars },
  } as Partial<FeedItem>);

function subjectOfItem({ group_id, linked_entity_type: type, linked_entity_data: data }: FeedItem) {
  if (group_id !== null || type === 'None') return undefined;
  if (type === 'episode') return subjectOf(type, data.episode_id);
  return subjectOf(type, type === 'podcast' ? data.podcast_id : data.playlist_id);
}

const asArrived = (post: FeedItem): ArrivedPost => ({
  id: post.feed_item_id,
  subject: subjectOfItem(post),
  text: post.review_text,
  isHidden: post.is_hidden,
});

/**
 * Call this when posts are requested, then call the returned function with the posts of the
 * response. It stores which of the user's posts are hidden, and returns the posts with the changes
 * that the user has made in between.
 */
export function expectPosts(): (posts: FeedItem[]) => FeedItem[] {
  const learn = expectOwnPosts();
  const changesSince = watchPostChanges();
  return (posts) => {
    learn(posts.filter((post) => post.is_own_feed_item).map(asArrived));
    return posts.map((post) =>
      changesSince()
        .filter(({ id }) => id === post.feed_item_id)
        .reduce(withChange, post),
    );
  };
}
