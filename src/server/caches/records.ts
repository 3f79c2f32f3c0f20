import {
  either,
  flag,
  isRecord,
  number,
  oneOf,
  orElse,
  orNull,
  partial,
  type Read,
  record,
  type Shape,
  text,
} from '@/core/records/shapes';
import type { LoginData } from '@/core/store/session';
import { downloadedEpisodeRecord, ids } from './entityRecords';

/** Records that the client creates. They need shapes because they are restored from storage. */

export type { LoginData };

export const loginData: Shape<LoginData> = record({
  accessToken: text,
  refreshToken: text,
  tokenRecievedDate: text,
  tokenExpireTime: number,
});

/**
 * One of the user's own posts outside of groups. `id` is null until the server has returned it, and
 * once the post has been removed.
 */
export const knownPost = record({
  id: orNull(number),
  subject: text,
  isHidden: flag,
  hasText: flag,
});
export type KnownPost = Read<typeof knownPost>;

/** Something that the user hides, or somebody they block. "account" has the user's own id. */
export const protection = record({
  kind: oneOf(['post', 'posts about episode', 'account', 'group', 'playlist', 'person']),
  id: number,
});
export type Protection = Read<typeof protection>;

/** One downloaded episode. */
export const downloadEntry = record(
  {
    downloadURL: text,
    /** From 0 to 1. */
    downloadPercentage: orElse(number, 0),
    downloadStartTime: orElse(number, 0),
    /**
     * The connection on which the download began. Unfinished on a later one, it may be abandoned.
     */
    apiConnectionCount: orElse(number, 0),
  },
  {
    /** Set once the audio and the image are stored; their paths are in `episodeData`. */
    downloadCompleted: flag,
    episodeData: downloadedEpisodeRecord,
    /** This and the following fields record the last offline playback. */
    episodeID: number,
    podcastID: number,
    position: number,
    duration: number,
    isPlayed: flag,
    timestamp: number,
  },
);
export type DownloadEntry = Read<typeof downloadEntry>;

export const commentsStatus = record({
  feedID: orElse(number, 0),
  commentsUpdated: orElse(flag, false),
  cacheVersionNumber: orElse(number, 0),
});
export type CommentsStatus = Read<typeof commentsStatus>;

const idOrNull = orElse(orNull(number), null);

export const topOfFeedStats = record({
  welcomeToSonaveraOn: orElse(flag, true),
  episodesToReviewCount: orElse(number, 0),
  lastEpisodeToReviewID: idOrNull,
  newRecommendationsCount: orElse(number, 0),
  lastRecommendationID: idOrNull,
  searchFriendsOn: orElse(flag, false),
  searchFriendsCount: orElse(number, 0),
  verifyPodNotifcationOn: orElse(flag, true),
});
export type TopOfFeedStats = Read<typeof topOfFeedStats>;

const paging = {
  pageCount: orElse(number, 1),

  // Not used by the app yet.

  lastPage: orElse(flag, false),
};

export const feedMetaData = record(paging);

export const notificationsMetaData = record({
  ...paging,
  unreadNotifications: orElse(number, 0),
  lastUnreadNotificationID: idOrNull,

  // Not used by the app yet.

  unreadFollowRequests: orElse(number, 0),
  lastSeenNotificationID: idOrNull,
  notificationScreenOpen: orElse(flag, false),
});
export type NotificationsMetaData = Read<typeof notificationsMetaData>;

/** The users found among the device's contacts, and the connection on which they were found. */
export const userContactsData = partial({ userIDArray: ids, apiConnectionCount: number });

/** Accepts any object. The code that uses it has to check the fields. */
export const anyRecord: Shape<Record<string, unknown>> = (given) =>
  isRecord(given) ? given : undefined;

/** The parameters of an opened deep link. Only the fields that the app reads are listed. */
export const deepLinkData = partial({
  custom_object: partial({ share_type: text, share_item_id: either(text, number) }),
  share_type: text,
});
export type DeepLinkData = Read<typeof deepLinkData> & Record<string, unknown>;
