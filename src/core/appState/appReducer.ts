import { maxRatingsSessionCount } from '../constants/lists';
import { feedPageModes, homePageTabs, searchPageModes } from '../constants/places';
import * as shape from '../records/shapes';
import { put, sliceReducer } from '../store/slice';
import { AppActions } from './actions';
import type { HasRated } from './requests';

export const savedApp = shape.partial({
  homeTabIndex: shape.oneOf<number>(Object.values(homePageTabs)),
  homeSearchMode: shape.oneOf<number>(Object.values(searchPageModes)),
  feedTabMode: shape.oneOf<number>(Object.values(feedPageModes)),
  userInternetStatus: shape.flag,
  ratingsSessionCount: shape.number,
  doNotAskForRating: shape.flag,
  internetPopupShown: shape.flag,

  // Not used by the app yet.

  loading: shape.flag,
  isUnderMaintenance: shape.flag,
  maintenanceMessage: shape.orNull(shape.text),
  maintenanceScheduleTime: shape.orNull(shape.text),
  userOfflineDateStamp: shape.orNull(shape.text),
  statusBarColour: shape.text,
});

/** App-wide state that belongs to no single screen. */
export type AppSlice = Required<shape.Read<typeof savedApp>>;

declare module '../store' {
  interface RootState {
    app: AppSlice;
  }
}

const defaults: AppSlice = {
  loading: false,
  isUnderMaintenance: false,
  maintenanceMessage: null,
  maintenanceScheduleTime: null,
  homeTabIndex: homePageTabs.search,
  homeSearchMode: searchPageModes.podcasts,
  feedTabMode: feedPageModes.following,
  userInternetStatus: true,
  userOfflineDateStamp: null,
  statusBarColour: '#ffffff',
  ratingsSessionCount: 0,
  // True until the server confirms that the user hasn't rated the app.
  doNotAskForRating: true,
  internetPopupShown: false,
};

type MaintenanceKeys = 'isUnderMaintenance' | 'maintenanceMessage' | 'maintenanceScheduleTime';

export const appReducer = sliceReducer<AppSlice>(defaults, {
  [AppActions.SET_APP_LOADING]: put('loading'),
  [AppActions.SET_HOME_TAB_INDEX]: put('homeTabIndex'),
  [AppActions.SET_HOME_SEARCH_MODE]: put('homeSearchMode'),
  [AppActions.SET_FEED_TAB_MODE]: put('feedTabMode'),
  [AppActions.SET_STATUS_BAR_COLOUR]: put('statusBarColour'),
  [AppActions.SET_INTERNET_POPUP_SHOWN]: put('internetPopupShown'),
  [AppActions.SET_MAINTENANCE_INFO]: (_, info: Pick<AppSlice, MaintenanceKeys>) => info,
  [AppActions.USER_INTERNET_CONNECTION_STATUS]: (
    _,
    { isConnected, timeStamp }: { isConnected: boolean; timeStamp: string | null },
  ) => ({ userInternetStatus: isConnected, userOfflineDateStamp: timeStamp }),
  [AppActions.INCREMENT_RATINGS_SESSION_COUNT]: ({ ratingsSessionCount }) => ({
    ratingsSessionCount: Math.min(ratingsSessionCount + 1, maxRatingsSessionCount),
  }),
  [AppActions.RESET_RATINGS_SESSION_COUNT]: () => ({ ratingsSessionCount: 0 }),
  [AppActions.GET_IS_RATED_SUCCESS]: (_, { has_rated }: HasRated) => ({
    doNotAskForRating: has_rated,
  }),
  [AppActions.SET_IS_RATED_REQUEST]: () => ({ doNotAskForRating: true }),
});
