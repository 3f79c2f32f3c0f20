import { leaderboardIds } from '@/core/constants/server';
import { fromKeys } from '@/core/records/fromKeys';
import * as shape from '@/core/records/shapes';
import { put, type Refusal, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import { type EpisodeChart, episodeCharts, type ShowChart, showCharts } from './charts';
import { LeaderboardActions } from './LeaderboardActions';
import { leaderboardCategory, leaderboardEpisodeRow, leaderboardShowRow } from './records';

type ChartKey = EpisodeChart | ShowChart;

const episodes = shape.list(leaderboardEpisodeRow);
const shows = shape.list(leaderboardShowRow);

export const savedLeaderboard = shape.partial({
  mostListenedEpisodes: episodes,
  mostListenedEpisodesWeek: episodes,
  mostListenedEpisodesMonth: episodes,
  mostListenedEpisodesAllTime: episodes,
  sonavera100Shows: shows,
  sonaveraTop100Week: shows,
  sonaveraTop100Month: shows,
  sonaveraTop100AllTime: shows,
  categoriesList: shape.list(leaderboardCategory),
  isIndieOnly: shape.flag,
  timePeriodIndex: shape.oneOf<number>(Object.values(leaderboardIds)),
});

/** The charts by period, their previews for the search page, and their filters. */
interface LeaderboardSlice extends Required<shape.Read<typeof savedLeaderboard>> {
  sonavera100ShowsLoading: boolean;
  mostListenedEpisodesLoading: boolean;
  loadingCategories: boolean;
  /** Undefined until the server has answered in this run of the app. */
  sonavera100ShowsError?: Refusal;
  mostListenedEpisodesError?: Refusal;
  categoriesError?: Refusal;

  // Not used by the app yet.

  mostListenedEpisodesWeekLoading: boolean;
  mostListenedEpisodesMonthLoading: boolean;
  mostListenedEpisodesAllTimeLoading: boolean;
  sonaveraTop100WeekLoading: boolean;
  sonaveraTop100MonthLoading: boolean;
  sonaveraTop100AllTimeLoading: boolean;
}

declare module '@/core/store' {
  interface RootState {
    leaderboard: LeaderboardSlice;
  }
}

const charts = Object.entries({ ...episodeCharts, ...showCharts }) as [
  ChartKey,
  (typeof episodeCharts)[EpisodeChart] | (typeof showCharts)[ShowChart],
][];

const defaults: LeaderboardSlice = {
  ...fromKeys(
    charts.map(([key]) => key),
    [],
  ),
  ...fromKeys(
    charts.map(([key]) => `${key}Loading` as const),
    false,
  ),
  sonavera100Shows: [],
  sonavera100ShowsLoading: false,
  mostListenedEpisodes: [],
  mostListenedEpisodesLoading: false,
  categoriesList: [],
  loadingCategories: false,
  isIndieOnly: false,
  timePeriodIndex: leaderboardIds.WEEK,
};

export const leaderboardReducer = sliceReducer<LeaderboardSlice>(
  defaults,
  Object.assign(
    {
      ...requestChanges<LeaderboardSlice>(requestTypes('GET_SONAVERA_100_SHOWS'), {
        reply: 'sonavera100Shows',
        loading: 'sonavera100ShowsLoading',
        error: 'sonavera100ShowsError',
      }),
      ...requestChanges<LeaderboardSlice>(requestTypes('GET_MOST_LISTENED_EPISODES'), {
        reply: 'mostListenedEpisodes',
        loading: 'mostListenedEpisodesLoading',
        error: 'mostListenedEpisodesError',
      }),
      ...requestChanges<LeaderboardSlice>(requestTypes('GET_CATEGORIES'), {
        reply: 'categoriesList',
        loading: 'loadingCategories',
        error: 'categoriesError',
      }),
      [LeaderboardActions.SET_INDIE_ONLY]: put('isIndieOnly'),
      [LeaderboardActions.SET_LEADERBOARD_TIME_INDEX]: put('timePeriodIndex'),
    },
    ...charts.map(([key, { request, clear }]) => ({
      ...requestChanges<LeaderboardSlice>(requestTypes(request), {
        reply: key,
        isAppended: true,
        loading: `${key}Loading`,
      }),
      // A page in flight is dropped when the list is cleared, so loading ends here.
      [clear]: () => ({ [key]: [], [`${key}Loading`]: false }),
    })),
  ),
);
