import { withFields } from '@/server/caches/arrivals';
import { type PostChange, rememberChanges, subjectOf } from '@/server/ownPosts/knownPosts';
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

const asArrived = (post: FeedItem): PostChange => ({
  id: post.feed_item_id,
  subject: subjectOfItem(post),
  text: post.review_text,
  isHidden: post.is_hidden,
});

/** Remembers which of the user's posts in a response are hidden. */
export const rememberOwnPosts = (posts: FeedItem[]) =>
  rememberChanges(posts.filter((post) => post.is_own_feed_item).map(asArrived));
