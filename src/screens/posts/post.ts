import type { NavigationHandle } from '@/core/navigation';
import type { FeedLocation } from '@/state/feed/feeds';
import type { FeedItem } from '@/state/feed/records';

/** A post where it is shown: what every piece of its card is drawn from. */
export interface ShownPost {
  post: FeedItem;
  feedLocation: FeedLocation;
  navigation: NavigationHandle;
}

export const episodeOf = (post: FeedItem) =>
  post.linked_entity_type === 'episode' ? post.linked_entity_data : undefined;

/** The author's stars, which only an episode gets. */
export const starsOf = (post: FeedItem): number => episodeOf(post)?.user_episode_rating ?? 0;
