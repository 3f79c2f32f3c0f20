import { leaderboardIds, leaderboardTimePeriods } from '@/core/constants/server';
import type { RootState } from '@/core/store';

/** The chart periods, in menu order. */
export const periods = [
  { index: leaderboardIds.WEEK, label: 'This week', name: leaderboardTimePeriods.WEEK },
  { index: leaderboardIds.MONTH, label: 'This month', name: leaderboardTimePeriods.MONTH },
  { index: leaderboardIds.ALL_TIME, label: 'All time', name: leaderboardTimePeriods.ALL_TIME },
] as const;

export type TimePeriod = (typeof periods)[number]['name'];

export const periodIn = ({ leaderboard }: RootState) =>
  periods.find(({ index }) => index === leaderboard.timePeriodIndex) ?? periods[0];
