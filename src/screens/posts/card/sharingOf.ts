import type { Item } from '@/core/navigation/params';
import * as AppManager from '@/services/AppManager';
import type { FeedItem } from '@/state/feed/records';

interface Sharing {
  /** The label of the card's share button. */
  shareText: string;
  item: Item;
  /** Opens the system share sheet with a link to the item. */
  shareLink: () => void;
}

/** How to share the item that a post links to. Undefined for a text-only post. */
export function sharingOf(post: FeedItem): Sharing | undefined {
  switch (post.linked_entity_type) {
    case 'episode': {
      const { episode_id, title = '' } = post.linked_entity_data;
      return {
        shareText: 'Share episode',
        item: { episodeID: episode_id },
        shareLink: () => AppManager.shareEpisode(episode_id, title),
      };
    }
    case 'podcast': {
      const { podcast_id, title = '' } = post.linked_entity_data;
      return {
        shareText: 'Share show',
        item: { podcastID: podcast_id },
        shareLink: () => AppManager.sharePodcast(podcast_id, title),
      };
    }
    case 'playlist': {
      const { playlist_id, playlist_title = '' } = post.linked_entity_data;
      return {
        shareText: 'Share list',
        item: { playlistID: playlist_id },
        shareLink: () => AppManager.sharePlaylist(playlist_id, playlist_title),
      };
    }
    default:
      return undefined;
  }
}
