import { keysAsValues, requestActionNames } from '../constants/keysAsValues';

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
