import type { leaderboardTimePeriods } from '@/core/constants/server';

type Period = (typeof leaderboardTimePeriods)[keyof typeof leaderboardTimePeriods];

interface Chart {
  period: Period;
  /** The prefix of the request's three action types. */
  request: string;
  clear: string;
}

/** The paged charts, by the state key of their list. */
export const episodeCharts = {
  mostListenedEpisodesWeek: {
    period: 'week',
    request: 'GET_MOST_LISTENED_EPISODES_WEEK',
    clear: 'CLEAR_MOST_LISTENED_EPISODES_WEEK',
  },
  mostListenedEpisodesMonth: {
    period: 'month',
    request: 'GET_MOST_LISTENED_EPISODES_MONTH',
    clear: 'CLEAR_MOST_LISTENED_EPISODES_MONTH',
  },
  mostListenedEpisodesAllTime: {
    period: 'alltime',
    request: 'GET_MOST_LISTENED_EPISODES_ALL_TIME',
    clear: 'CLEAR_MOST_LISTENED_EPISODES_ALL_TIME',
  },
} as const satisfies Record<string, Chart>;

export const showCharts = {
  sonaveraTop100Week: {
    period: 'week',
    request: 'GET_SONAVERA_TOP_100_WEEK',
    clear: 'CLEAR_TOP_100_WEEK_LIST',
  },
  sonaveraTop100Month: {
    period: 'month',
    request: 'GET_SONAVERA_TOP_100_MONTH',
    clear: 'CLEAR_TOP_100_MONTH_LIST',
  },
  sonaveraTop100AllTime: {
    period: 'alltime',
    request: 'GET_SONAVERA_TOP_100_ALL_TIME',
    clear: 'CLEAR_TOP_100_ALL_TIME_LIST',
  },
} as const satisfies Record<string, Chart>;

export type EpisodeChart = keyof typeof episodeCharts;
export type ShowChart = keyof typeof showCharts;
