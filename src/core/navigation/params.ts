// What routes take, where it needs more than a line of their table.

import type { podcastTags } from '../constants/labels';
import type { reportContentTypes } from '../constants/server';
import type { ID } from '../records';
import type { MentionValue } from '../text/mentions';

/** Types of higher layers that routes carry. Those layers add them, as slices do to `RootState`. */
// biome-ignore lint/suspicious/noEmptyInterface: the higher layers fill it
export interface Carried {}

export type PodcastTag = keyof typeof podcastTags;

/** An episode, a show or a list: the id of its kind is set, the others are missing or null. */
export interface Item<Id = number> {
  episodeID?: Id | null;
  podcastID?: Id | null;
  playlistID?: Id | null;
}

/** A show by its own id, or by that of the public directory for callers that know no other. */
export type Show = (
  | { podcastID: ID; itunesID?: undefined }
  | { podcastID?: undefined; itunesID: ID }
) & {
  /** The episode whose page has opened this one. */
  episodeID?: ID;
};

export interface Episode {
  episodeID: ID;
  /** The show whose page lies below this one. */
  podcastID?: ID;
  /** Opened from the episodes that wait for a rating. */
  fromEpisodeToRate?: boolean;
  /** Takes the episode out of the list that it was opened from, once it is rated. */
  removeFromEpisodeArrayFunction?: (() => void) | null;
}

export interface Listened extends Item<ID> {
  listenCount: number;
}

/** An earlier review, which a new one starts from. */
export interface Review {
  review_stars?: number;
  review_text?: string;
  tags?: string[];
}

export interface ReviewDraft {
  /** Missing when it could not be loaded. */
  episodeData?: Carried['episode'];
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
  /** The feed whose post takes the new count of comments. */
  feedLocation?: Carried['feedLocation'];
  /** The comment that a reply is begun to. */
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
  feedLocation: Carried['editOrigin'];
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
  /** Has the opener load its lists again. */
  refreshList?: () => void;
}

export interface ListAddition {
  /** The list to fill. There is none when the item is picked for a post in a group. */
  playlistID?: number | null;
  isFromGroup?: boolean;
  /** Only this show of the directory and its episodes are offered. */
  itunesID?: ID | null;
}

export type SearchResults = Carried['searchResults'];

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
  /** With the rows of the grid and what replaces them, the opener can take a tile out. */
  onPress: <Row extends { id: number }>(
    episodeID: number,
    podcastID?: number,
    rows?: Row[],
    replaceRows?: (rows?: Row[]) => void,
  ) => void;
  /** The podcaster whose episodes are listed. */
  userID?: number;
  /** The tag of the reviews whose episodes are listed. */
  tag?: string;
}

export interface Claim {
  /** Opened from the profile's editor. */
  editProfile?: boolean;
  /** How the sign-up learns that a show was claimed. */
  podcastVerificationSent?: (claimed: boolean) => void;
}

export interface ClaimedShow {
  podcastDetails: Carried['directoryShow'];
}
