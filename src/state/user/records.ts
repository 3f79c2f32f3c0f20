import type { userTypes } from '@/core/constants/server';
import type { TipJar } from '../catalogue/records';

export interface ClaimedPodcast {
  podcast_id: number;
  title?: string;
}

/** A profile as the "v2/" paths tell it: of the user, or of somebody else. */
export interface UserProfile {
  user_id: number;
  first_name?: string;
  last_name?: string;
  username?: string;
  /** Path or address of the picture. */
  user_image?: string;
  user_bio?: string;
  user_website?: string;
  /** A listener when missing. */
  user_type?: keyof typeof userTypes;
  is_influencer?: boolean;
  is_private?: boolean;
  /** The signed-in user follows this one, or has asked to. */
  is_following?: boolean;
  is_requesting?: boolean;
  follower_count?: number;
  following_count?: number;
  listen_count?: number;
  /** The shows that the user hosts. */
  claimed_podcasts?: ClaimedPodcast[];
  has_tip_jar?: boolean;
  tip_jars?: TipJar[];
  /** The tip jars have been approved. */
  tips_enabled?: boolean;
  /** These are in the own profile only. */
  email?: string;
  phone_number?: string;
  is_indie?: boolean;
}

/** What every list tells of a person. */
export interface ListedPerson {
  user_id: number;
  first_name?: string;
  last_name?: string;
  username?: string;
  profile_image?: string;
  is_influencer?: boolean;
  is_podcaster?: boolean;
}

/** A person who was asked for by id. */
export interface UserDetails extends ListedPerson {
  user_bio?: string;
  is_private?: boolean;
  is_following?: boolean;
  is_requesting?: boolean;
}

/** What the profile editor sends: the form, or an uploaded picture's path without "media/". */
export interface ProfileChanges {
  first_name?: string;
  last_name?: string;
  username?: string;
  website?: string;
  bio?: string;
  email?: string;
  phone_number?: string;
  profile_image_url?: string;
}

/** What every list of people outside this slice is told of a follow. */
export interface FollowUpdate {
  user_profile_id: number;
  is_following: boolean;
  /** Waits for the answer of somebody whose profile is private. */
  is_requesting: boolean;
}
