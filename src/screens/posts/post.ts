import type { NavigationHandle } from '@/core/navigation';
import type { FeedLocation } from '@/state/feed/feeds';
import type { FeedItem } from '@/state/feed/records';

/** The props of a post card and of all its parts. */
export interface ShownPost {
  post: FeedItem;
  feedLocation: FeedLocation;
  navigation: NavigationHandle;
}

export const episodeOf = (post: FeedItem) =>
  post.linked_entity_type === 'episode' ? post.linked_entity_data : undefined;

/** The author's star rating. Only posts about an episode have one. */
export const starsOf = (post: FeedItem): number => episodeOf(post)?.user_episode_rating ?? 0;
