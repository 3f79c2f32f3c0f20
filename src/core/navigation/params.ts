// Route params that are too long for a line of the table in routes.ts.

import type { podcastTags } from '../constants/labels';
import type { reportContentTypes } from '../constants/server';
import type { ID } from '../records/ids';
import type { MentionValue } from '../text/mentions';

/**
 * Param types that belong to higher layers, which add them by module augmentation, like
 * `RootState`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the higher layers fill it
export interface HigherLayerTypes {}

export type PodcastTag = keyof typeof podcastTags;

/** An episode, a show or a list. Only the matching id is set; the others are missing or null. */
export interface Item<Id = number> {
  episodeID?: Id | null;
  podcastID?: Id | null;
  playlistID?: Id | null;
}

/** A show, by our id or, for callers that have no other, by its id in the public directory. */
export type Show = (
  | { podcastID: ID; itunesID?: undefined }
  | { podcastID?: undefined; itunesID: ID }
) & {
  /** The episode whose page has opened this one. */
  episodeID?: ID;
};

export interface Episode {
  episodeID: ID;
  /** The show whose page has opened this one. */
  podcastID?: ID;
  /** True when opened from the list of episodes to rate. */
  fromEpisodeToRate?: boolean;
  /** Removes the episode from the list that it was opened from, once it is rated. */
  removeFromEpisodeArrayFunction?: (() => void) | null;
}

export interface Listened extends Item<ID> {
  listenCount: number;
}

/** An earlier review, used to prefill the form. */
export interface Review {
  review_stars?: number;
  review_text?: string;
  tags?: string[];
}

export interface ReviewDraft {
  /** Missing when the episode failed to load. */
  episodeData?: HigherLayerTypes['episode'];
  feedItem?: Review;
  fields: { rating: number; review: string };
}

export interface ReviewOfEpisode {
  /** The episode's id. */
  episode: number;
  episode_data?: { title?: string } | null;
}

export interface FeedFilter {
  selectingFeedTags?: PodcastTag[];
  showAllButtonPressed?: () => void;
  setFilterButtonPressed?: (tags: PodcastTag[]) => void;
}

export interface Comments {
  feedItem: {
    id: number;
    user_data?: { id?: number };
    comment_data?: { comment_count?: number };
    comment_ids?: number[];
  };
  /** The feed in which the post's comment count is updated. */
  feedLocation?: HigherLayerTypes['feedLocation'];
  /** Opens the page with a reply to this comment started. */
  replyCommentID?: number | null;
}

interface PostText {
  id: number;
  review_text?: string;
  /** The mentions, by their position in the text. */
  tagged_user_data?: Record<string, MentionValue>;
}

export interface EditedPost {
  feedPostDetails: PostText;

  // Not used by the app yet.

  pageNumber?: number | null;
  groupID?: number | null;
}

export interface EditedReview {
  feedPostDetails: PostText & {
    /** What the post is about. Only an "episode" has stars. */
    itemType?: string;
    review_star_rating?: number;
    episodeID?: number | null;
  };
  feedLocation: HigherLayerTypes['editOrigin'];
}

export interface FoundFriends {
  userIDArray: number[];
  followersSource: 'Contacts' | 'Facebook' | 'Twitter';
}

export interface Blocked {
  userID: number;
  userDetails?: { first_name?: string; last_name?: string; user_image?: string | null };
}

export interface Reported {
  userID: number;
  itemID: number;
  itemType: keyof typeof reportContentTypes;
}

export interface List {
  playlistID: number;
  /** Reloads the lists of the page that opened this one. */
  refreshList?: () => void;
}

export interface ListAddition {
  /** The list to add to. Missing when the item is picked for a group post. */
  playlistID?: number | null;
  isFromGroup?: boolean;
  /** Limits the choice to this directory show and its episodes. */
  itunesID?: ID | null;
}

export type SearchResults = HigherLayerTypes['searchResults'];

export interface EpisodeGrid {
  episodesToLoad:
    | 'getAdminRecommendedEpisodeIDs'
    | 'getBookmarkedEpisodeIDs'
    | 'getEpisodeIDsForReviewTags'
    | 'getEpisodesToReviewIDs'
    | 'getInfluencerLikedEpisodesIDs'
    | 'getPodcasterLatestEpisodeIDs'
    | 'getRecommendationIDs'
    | 'getTopTredingEpisodeIDs';
  pageTitle: string;
  /** Also receives the grid's rows and their setter, so that the caller can remove a tile. */
  onPress: <Row extends { id: number }>(
    episodeID: number,
    podcastID?: number,
    rows?: Row[],
    replaceRows?: (rows?: Row[]) => void,
  ) => void;
  /** The podcaster whose episodes are listed. */
  userID?: number;
  /** Lists the episodes whose reviews have this tag. */
  tag?: string;
}

export interface Claim {
  /** True when opened from the profile editor. */
  editProfile?: boolean;
  /** Notifies the sign-up flow that a show was claimed. */
  podcastVerificationSent?: (claimed: boolean) => void;
}

export interface ClaimedShow {
  podcastDetails: HigherLayerTypes['directoryShow'];
}
