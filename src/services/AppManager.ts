/**
 * The screens' facade for app-wide helpers: `import * as AppManager from …`. It only re-exports;
 * layers below the screens import the individual modules.
 */

export { openWebURL } from '@/core/addresses/links';
export { getGoogleStorageBucketID, getImageURI } from '@/core/addresses/pictures';
export { openSupportChat } from '@/core/addresses/supportChat';
export { handleAppStateChange } from '@/core/appState/ratingSessions';
export { checkInternetIsConected } from '@/core/device/connection';
export { checkForAndroidPermissions } from '@/core/device/permissions';
export {
  getAdjustedFontSize,
  getPercentageHeight,
  getPercentageWidth,
  getStatusBarHeight,
  platformIsIOS,
  setStatusBarHeight,
} from '@/core/device/window';
export {
  enableDisableInternetError,
  handleDefaultAPIResponse,
  showAlert,
  showDefaultError,
  showNoInternetError,
} from '@/core/dialogs/alerts';
export { printLog, showWarning } from '@/core/logging';
export {
  goBackPage,
  gotoPage,
  navigateToRootPage,
  openPage,
  sentryInstumentEvent,
  setSentryRouterInstruement,
  setTopLevelNavigator,
} from '@/core/navigation';
export { getRemoveFromEpisodeArrayFunction } from '@/core/records/changeRows';
export {
  isObjectsMatching,
  makeCopyOfObject,
  makeSurfaceCopyOfObject,
} from '@/core/records/copyAndCompare';
export {
  dataFieldsComplete,
  notNull,
  reducerInitState,
  reducerStateEmpty,
  reducerStateValid,
} from '@/core/records/emptiness';
export { getField, getTaggingFields } from '@/core/records/getField';
export { getUniqueID } from '@/core/records/ids';
export {
  getTaggedTextArrayWithTextAndTags,
  getTaggedUserData,
  getTaggedUserDataArrayFormat,
  getTaggedUserDataForV2,
  makeWordArrayWithText,
} from '@/core/text/mentions';
export { isValidateEmail, stripedHTML } from '@/core/text/plainText';
export { updateCommentStatus } from '@/server/commands/comments';
export { getParsedBranchField, updateBranchIOData } from '@/server/deepLinks';
export { deleteIncompleteEpisodeDownloads } from '@/server/downloads/deletion';
export {
  getEpisodeDownloadDirectory,
  getEpisodeImageDownloadDirectory,
} from '@/server/downloads/paths';
export { getPlayedOfflineEpisodesData } from '@/server/downloads/playedOffline';
export { handleAddProfileImage, handleMediaUpload } from '@/server/pictures';
export {
  checkPushNotificaitonsPermission,
  resetPushNotificationsBadgeCount,
  setupPushNotifications,
  updateBackendPushNotificationData,
} from '@/server/pushNotifications';
export { logOutAndGotoLoginScreen } from '@/server/rest/signOut';
export {
  shareAppLink,
  shareEpisode,
  shareFollowInvite,
  shareGroup,
  sharePlaylist,
  sharePodcast,
  shareWithShareSheet,
} from '@/server/sharing';

/** Builds the `leftButton` or `rightButton` prop of a page header. */
export const getHeaderButtonObject = <Icon>(icon: Icon, func: () => void) => ({ icon, func });
