import { keysAsValues, requestActionNames } from '../constants/keysAsValues';
import { creator } from '../store/slice';

export const AppActions = Object.freeze({
  ...keysAsValues(
    'SET_APP_LOADING',
    'SET_HOME_SEARCH_MODE',
    'SET_FEED_TAB_MODE',
    'SET_MAINTENANCE_INFO',
    ...requestActionNames('DELETE_MY_ACCOUNT'),
    'USER_INTERNET_CONNECTION_STATUS',
    'SET_STATUS_BAR_COLOUR',
    'SET_DO_NOT_ASK_FOR_RATING',
    'RESET_RATINGS_SESSION_COUNT',
    'INCREMENT_RATINGS_SESSION_COUNT',
    'SET_INTERNET_POPUP_SHOWN',
    ...requestActionNames('GET_IS_RATED', 'SET_IS_RATED'),
  ),
  SET_HOME_TAB_INDEX: 'SET_HOMEPAGE_TAB_INDEX',
});

export const setHomeTabIndex = creator<number>(AppActions.SET_HOME_TAB_INDEX);
export const setHomeSearchMode = creator<number>(AppActions.SET_HOME_SEARCH_MODE);
export const setFeedTabMode = creator<number>(AppActions.SET_FEED_TAB_MODE);
export const setInternetPopupShown = creator<boolean>(AppActions.SET_INTERNET_POPUP_SHOWN);
export const incrementRatingsSessionCount = creator(AppActions.INCREMENT_RATINGS_SESSION_COUNT);
export const resetRatingsSessionCount = creator(AppActions.RESET_RATINGS_SESSION_COUNT);

export const userInternetConnectionStatus = (isConnected: boolean, timeStamp: string | null) => ({
  type: AppActions.USER_INTERNET_CONNECTION_STATUS,
  payload: { isConnected, timeStamp },
});

// Not used by the app yet.

export const setAppLoading = creator<boolean>(AppActions.SET_APP_LOADING);
export const setStatusBarColour = creator<string>(AppActions.SET_STATUS_BAR_COLOUR);
