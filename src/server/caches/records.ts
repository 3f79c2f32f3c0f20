import type { LoginData } from '@/core/store/session';
import type { EpisodeRecord } from './entityRecords';

export type { LoginData };

/** One downloaded episode. */
export interface DownloadEntry {
  downloadURL: string;
  /** From 0 to 1. */
  downloadPercentage: number;
  downloadStartTime: number;
  /** The counter when the download began; an unfinished entry of another connection is abandoned. */
  apiConnectionCount: number;
  /** The audio and the picture are stored; what was stored is in `episodeData`. */
  downloadCompleted?: boolean;
  episodeData?: EpisodeRecord;
  /** How far it was last played without a connection. */
  episodeID?: number;
  podcastID?: number;
  position?: number;
  duration?: number;
  isPlayed?: boolean;
  timestamp?: number;
}

export interface CommentsStatus {
  feedID: number;
  commentsUpdated: boolean;
  cacheVersionNumber: number;
}

export interface TopOfFeedStats {
  welcomeToSonaveraOn: boolean;
  episodesToReviewCount: number;
  lastEpisodeToReviewID: number | null;
  newRecommendationsCount: number;
  lastRecommendationID: number | null;
  searchFriendsOn: boolean;
  searchFriendsCount: number;
  verifyPodNotifcationOn: boolean;
}

export interface NotificationsMetaData {
  lastPage: boolean;
  pageCount: number;
  unreadNotifications: number;
  unreadFollowRequests: number;
  lastUnreadNotificationID: number | null;
  lastSeenNotificationID: number | null;
  notificationScreenOpen: boolean;
}

export interface FeedMetaData {
  lastPage: boolean;
  pageCount: number;
}

/** Users found among the device's contacts, and the connection at which they were found. */
export interface UserContactsData {
  userIDArray: number[];
  apiConnectionCount: number;
}

/** The parameters of an opened link; the fields named are those that the app reads. */
export interface DeepLinkData {
  custom_object?: { share_type?: string; share_item_id?: number | string };
  share_type?: string;
  [field: string]: unknown;
}
