import type { ListedPerson, UserDetails } from '../user/records';

/** Somebody whom the user may want to follow. */
export interface DiscoveryPerson extends UserDetails {
  /** How alike the tastes are; only where people are suggested for that. */
  user_match_score?: number;
}

/** A row of a people leaderboard. */
export interface RankedPerson {
  user_data?: DiscoveryPerson;
  current_position?: number;
  /** The rank in the period before; newcomers had none. */
  last_position?: number | null;
}

/** Somebody in the know, with the shows that they like. */
export interface InTheKnowPerson extends ListedPerson {
  listened_podcasts?: { podcast_id: number; title?: string; image?: string }[];
}

/** A recommended episode. */
export interface DiscoveryEpisode {
  episode_id: number;
  podcast_id: number;
  title?: string;
  image?: string;
  parent_podcast_title?: string;
  /** Seconds. */
  audio_length?: number;
  /** Date and time with one blank between them. */
  episode_pub_date?: string;
}

/** A list that the editors feature. */
export interface EditorialList {
  playlist_id: number;
  playlist_title?: string;
  playlist_description?: string;
  /** Pictures for a mosaic. */
  images?: string[];
}

/** A group as searching and suggestions show it. Only the search tells what the user is to it. */
export interface GroupListItem {
  group_id: number;
  name?: string;
  description?: string;
  group_photo?: string;
  is_group_private?: boolean;
  is_user_member?: boolean;
  is_user_admin?: boolean;
  /** The user has asked to join. */
  is_user_pending?: boolean;
}
