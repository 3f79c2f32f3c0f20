/**
 * The screens' facade for the server, apart from the "v2/" API: `import * as APIManager from …`. It
 * only re-exports; layers below the screens import the individual modules.
 */

export { getLoggedInUserAccessToken, getLoggedInUserId } from '@/core/store/session';
export {
  getCommentsForIDs,
  getFeedItemsForIDs,
  getNotificationsForIDs,
  getPodcastDiscussionsForIDs,
  getPodcastEpisodesForIDs,
  getPodcastsForIDs,
  getRecommendationsForIDs,
  getUserProfilesForIDs,
} from '@/server/caches/fetchers';
export {
  forceUpdatePodcastsWithIDArray,
  getEpisodeListFromCache,
  getFeedCommentsFromCache,
  getFeedItemsListFromCache,
  getNotificationsFromCache,
  getPlaylistFromCache,
  getPodcastDiscussionsFromCache,
  getPodcastListFromCache,
  getRecommendationsFromCache,
  getUserProfilesListFromCache,
} from '@/server/caches/readers';
export * from '@/server/commands/account';
export * from '@/server/commands/blocks';
export * from '@/server/commands/comments';
export * from '@/server/commands/discussions';
export * from '@/server/commands/episodes';
export * from '@/server/commands/feed';
export * from '@/server/commands/friendFinding';
export {
  getAdminRecommendedEpisodeIDs,
  getBookmarkedEpisodeIDs,
  getBookmarks,
  getEpisodeIDsForReviewTags,
  getEpisodesToReviewIDs,
  getInfluencerLikedEpisodesIDs,
  getLatestEpisodeIDs,
  getPodcasterLatestEpisodeIDs,
  getRecommendedPodcastIDs,
  getReviewedEpisodeIDs,
  getSubscibedPodcastIDs,
  getTopTredingEpisodeIDs,
} from '@/server/commands/idLists';
export * from '@/server/commands/listeners';
export * from '@/server/commands/notifications';
export {
  getFollowProfileIDs,
  getFollowRequestUserIDsList,
  userIsFollowingMoreThanSonaveraTeam,
} from '@/server/commands/people';
export * from '@/server/commands/playlists';
export * from '@/server/commands/posts';
export * from '@/server/commands/recommendations';
export * from '@/server/commands/shows';
export * from '@/server/commands/suggestions';
export * from '@/server/commands/topOfFeed';
export { getFollowersInContacts } from '@/server/contacts/matching';
export { searchPodcastsInItunesAPI } from '@/server/directorySearch';
export {
  deleteAllDownloadedEpisodes,
  deleteDownloadedEpisode,
} from '@/server/downloads/deletion';
export { downloadEpisodeAndSave } from '@/server/downloads/download';
export * from '@/server/downloads/listens';
export { uploadFile } from '@/server/pictures';
export { registerUnregisterDeviceForNotifications } from '@/server/pushNotifications';
export {
  checkUserExists,
  checkUsernameExists,
  createNewUser,
  sendResetPasswordEmail,
  sendWelcomeEmail,
} from '@/server/rest/accounts';
export { abandonSignIn, loginAndSaveData } from '@/server/rest/signIn';
export { checkWebSocketConnected } from '@/server/socket/connection';
export { addRemoveBookmarkWithItemID } from '@/state/library/bookmarks';
export {
  addRemoveSubscriptionWithPodcastID,
  addSubscriptionWithPodcastItunesID,
} from '@/state/library/subscriptions';
export * from '@/state/playlists/playlistRequests';
export { changeFollowOverSocket } from '@/state/user/changeFollow';
