import { numOfItemsPerPage } from '@/core/constants/lists';
import * as shape from '@/core/records/shapes';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, unchanged } from '@/core/store';
import { creator, requestTypes } from '@/core/store/slice';
import { type EpisodeChart, episodeCharts, type ShowChart, showCharts } from './charts';
import { LeaderboardActions } from './LeaderboardActions';
import { leaderboardCategory, leaderboardEpisodeRow, leaderboardShowRow } from './records';

export { LeaderboardActions };

/** The first page clears the chart, which may hold rows restored from the last app run. */
const loadPage =
  (
    chart: EpisodeChart | ShowChart,
    row: shape.Shape<object>,
    path: string,
    offset: number,
  ): DeferredAction<Promise<Reply>> =>
  (dispatch, getState) => {
    const { request, clear } = { ...episodeCharts, ...showCharts }[chart];
    if (offset === 0) dispatch({ type: clear });
    return dispatch(
      sendServerRequestUtility({
        path,
        ...requestTypes(request),
        answer: shape.list(row),
        isStillWanted: unchanged(() => getState().leaderboard[chart]),
      }),
    );
  };

/** Loads a page of an episode chart. */
const episodeChart =
  (chart: EpisodeChart) =>
  (
    limit = numOfItemsPerPage,
    offset = 0,
    indie = false,
    period: string = episodeCharts[chart].period,
  ) =>
    loadPage(
      chart,
      leaderboardEpisodeRow,
      withQuery('leaderboard/episode-leaderboard', { period, limit, offset, indie }),
      offset,
    );

export const getMostListenedEpisodesWeek = episodeChart('mostListenedEpisodesWeek');
export const getMostListenedEpisodesMonth = episodeChart('mostListenedEpisodesMonth');
export const getMostListenedEpisodesAllTime = episodeChart('mostListenedEpisodesAllTime');

/** Loads a page of a show chart, optionally for one category. */
const showChart =
  (chart: ShowChart) =>
  (
    limit = numOfItemsPerPage,
    offset = 0,
    indie = false,
    category: string | null = null,
    period: string = showCharts[chart].period,
  ) =>
    loadPage(
      chart,
      leaderboardShowRow,
      withQuery('leaderboard/podcast-leaderboard', {
        period,
        limit,
        offset,
        category: category || null,
        indie,
      }),
      offset,
    );

export const getSonaveraTop100Week = showChart('sonaveraTop100Week');
export const getSonaveraTop100Month = showChart('sonaveraTop100Month');
export const getSonaveraTop100AllTime = showChart('sonaveraTop100AllTime');

/** Loads the first rows of a chart, for the search page. */
const preview =
  (path: string, request: string, row: shape.Shape<object>) =>
  (offset = 0, limit = 4, period = 'week') =>
    sendServerRequestUtility({
      path: withQuery(path, { period, limit, offset }),
      ...requestTypes(request),
      answer: shape.list(row),
    });

export const getMostListenedEpisodes = preview(
  'leaderboard/episode-leaderboard',
  'GET_MOST_LISTENED_EPISODES',
  leaderboardEpisodeRow,
);
export const getSonavera100Shows = preview(
  'leaderboard/podcast-leaderboard',
  'GET_SONAVERA_100_SHOWS',
  leaderboardShowRow,
);

export const getCategories = () =>
  sendServerRequestUtility({
    path: 'leaderboard/categories',
    ...requestTypes('GET_CATEGORIES'),
    answer: shape.list(leaderboardCategory),
  });

export const setIndieOnly = creator<boolean>(LeaderboardActions.SET_INDIE_ONLY);
export const setLeaderboardTimeIndex = creator<number>(
  LeaderboardActions.SET_LEADERBOARD_TIME_INDEX,
);

// Not used by the app yet.

export const clearMostListenedEpisodesWeekList = creator(
  LeaderboardActions.CLEAR_MOST_LISTENED_EPISODES_WEEK,
);
export const clearMostListenedEpisodesMonthList = creator(
  LeaderboardActions.CLEAR_MOST_LISTENED_EPISODES_MONTH,
);
export const clearMostListenedEpisodesAllTimeList = creator(
  LeaderboardActions.CLEAR_MOST_LISTENED_EPISODES_ALL_TIME,
);
export const clearTop100WeekList = creator(LeaderboardActions.CLEAR_TOP_100_WEEK_LIST);
export const clearTop100MonthList = creator(LeaderboardActions.CLEAR_TOP_100_MONTH_LIST);
export const clearTop100AllTimeList = creator(LeaderboardActions.CLEAR_TOP_100_ALL_TIME_LIST);
