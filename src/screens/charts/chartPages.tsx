import type { NavigationHandle } from '@/core/navigation';
import * as charts from '@/state/charts/LeaderboardActionCreators';
import type { LeaderboardEpisodeRow, LeaderboardShowRow } from '@/state/charts/records';
import type { PageProps } from '../page';
import { categoryName } from './categoryName';
import { LeaderboardFrame } from './LeaderboardFrame';
import { type Chart, LeaderboardList } from './LeaderboardList';
import type { TimePeriod } from './periods';
import { ChartEpisodeRow, ChartShowRow } from './rows';

/** For each period: the store field, the action that loads it, and the action that clears it. */
const episodesByPeriod = {
  week: [
    'mostListenedEpisodesWeek',
    charts.getMostListenedEpisodesWeek,
    charts.clearMostListenedEpisodesWeekList,
  ],
  month: [
    'mostListenedEpisodesMonth',
    charts.getMostListenedEpisodesMonth,
    charts.clearMostListenedEpisodesMonthList,
  ],
  alltime: [
    'mostListenedEpisodesAllTime',
    charts.getMostListenedEpisodesAllTime,
    charts.clearMostListenedEpisodesAllTimeList,
  ],
} as const;

const showsByPeriod = {
  week: ['sonaveraTop100Week', charts.getSonaveraTop100Week, charts.clearTop100WeekList],
  month: ['sonaveraTop100Month', charts.getSonaveraTop100Month, charts.clearTop100MonthList],
  alltime: [
    'sonaveraTop100AllTime',
    charts.getSonaveraTop100AllTime,
    charts.clearTop100AllTimeList,
  ],
} as const;

function episodeChart(period: TimePeriod, isIndie: boolean): Chart<LeaderboardEpisodeRow> {
  const [list, load, clear] = episodesByPeriod[period];
  return {
    rowsIn: ({ leaderboard }) => leaderboard[list],
    load: ({ limit, offset }) => load(limit, offset, isIndie),
    clear,
    keyOf: ({ episode_id }) => episode_id,
  };
}

function showChart(
  period: TimePeriod,
  isIndie: boolean,
  category?: string,
): Chart<LeaderboardShowRow> {
  const [list, load, clear] = showsByPeriod[period];
  return {
    rowsIn: ({ leaderboard }) => leaderboard[list],
    load: ({ limit, offset }) => load(limit, offset, isIndie, category),
    clear,
    keyOf: ({ podcast_id }) => podcast_id,
  };
}

export const TopEpisodesPage = ({ navigation }: PageProps<'TopEpisodesPage'>) => (
  <LeaderboardFrame headerText="Top 100 episodes" navigation={navigation}>
    <LeaderboardList
      chartOf={episodeChart}
      renderRow={(episode, position) => (
        <ChartEpisodeRow
          episode={episode}
          hasRankChange
          navigation={navigation}
          position={position}
        />
      )}
    />
  </LeaderboardFrame>
);

export const SonaveraTop100Page = ({ navigation }: PageProps<'SonaveraTop100Page'>) => (
  <TopShows heading="Top 100 shows" navigation={navigation} />
);

export function SingleCategoryPage({ navigation, route }: PageProps<'SingleCategoryPage'>) {
  const { categoryKey = '' } = route.params;
  return (
    <TopShows category={categoryKey} heading={categoryName(categoryKey)} navigation={navigation} />
  );
}

interface TopShowsProps {
  heading: string;
  /** Omit for the chart of all shows. */
  category?: string;
  navigation: NavigationHandle;
}

const TopShows = ({ heading, category, navigation }: TopShowsProps) => (
  <LeaderboardFrame headerText={heading} navigation={navigation}>
    <LeaderboardList
      chartOf={(period, isIndie) => showChart(period, isIndie, category)}
      key={category}
      renderRow={(show, position) => (
        <ChartShowRow navigation={navigation} position={position} show={show} />
      )}
    />
  </LeaderboardFrame>
);
