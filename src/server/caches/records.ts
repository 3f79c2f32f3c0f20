import type { LoginData } from '@/core/session';

export type { LoginData };

/** A record as the server sends it: any field may be missing, so readers go through `getField`. */
export interface EntityRecord {
  id: number;
  [field: string]: unknown;
}

export type Records = Record<string, EntityRecord>;

export interface IdTypePair {
  id: number;
  type: 'podcast' | 'episode' | 'playlist';
}

/** One downloaded episode. */
export interface DownloadEntry {
  downloadURL: string;
  /** From 0 to 1. */
  downloadPercentage: number;
  downloadStartTime: number;
  /** The counter when the download began; an unfinished entry of another connection is abandoned. */
  apiConnectionCount: number;
  downloadCompleted: boolean;
  episodeData: EntityRecord;
}

/** A downloaded episode that was played without a connection, with how far it was played. */
export interface OfflineListen extends DownloadEntry {
  position?: number;
  duration?: number;
  timestamp: number;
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
