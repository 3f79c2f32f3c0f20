import { AppActions } from './AppActions';

const creator =
  <Payload>(type: string) =>
  (payload: Payload) => ({ type, payload });

export const setAppLoading = creator<boolean>(AppActions.SET_APP_LOADING);
export const setHomeTabIndex = creator<number>(AppActions.SET_HOME_TAB_INDEX);
export const setHomeSearchMode = creator<number>(AppActions.SET_HOME_SEARCH_MODE);
export const setFeedTabMode = creator<number>(AppActions.SET_FEED_TAB_MODE);
export const setStatusBarColour = creator<string>(AppActions.SET_STATUS_BAR_COLOUR);
export const setInternetPopupShown = creator<boolean>(AppActions.SET_INTERNET_POPUP_SHOWN);

export const userInternetConnectionStatus = (isConnected: boolean, timeStamp: string) => ({
  type: AppActions.USER_INTERNET_CONNECTION_STATUS,
  payload: { isConnected, timeStamp },
});

export const incrementRatingsSessionCount = () => ({
  type: AppActions.INCREMENT_RATINGS_SESSION_COUNT,
});

export const resetRatingsSessionCount = () => ({ type: AppActions.RESET_RATINGS_SESSION_COUNT });
