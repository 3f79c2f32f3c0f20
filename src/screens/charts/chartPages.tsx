import type { NavigationHandle } from '@/core/navigation';
import * as charts from '@/state/charts/LeaderboardActionCreators';
import type { LeaderboardEpisodeRow, LeaderboardShowRow } from '@/state/charts/records';
import type { PageProps } from '../page';
import { categoryName } from './categoryName';
import { LeaderboardFrame } from './LeaderboardFrame';
import { LeaderboardList } from './LeaderboardList';
import type { TimePeriod } from './periods';
import { ChartEpisodeRow, ChartShowRow } from './rows';
import type { Ranking } from './useRanking';

/** For each period: the store field, and the action that loads it. */
const episodesByPeriod = {
  week: ['mostListenedEpisodesWeek', charts.getMostListenedEpisodesWeek],
  month: ['mostListenedEpisodesMonth', charts.getMostListenedEpisodesMonth],
  alltime: ['mostListenedEpisodesAllTime', charts.getMostListenedEpisodesAllTime],
} as const;

const showsByPeriod = {
  week: ['sonaveraTop100Week', charts.getSonaveraTop100Week],
  month: ['sonaveraTop100Month', charts.getSonaveraTop100Month],
  alltime: ['sonaveraTop100AllTime', charts.getSonaveraTop100AllTime],
} as const;

function episodeChart(period: TimePeriod, isIndie: boolean): Ranking<LeaderboardEpisodeRow> {
  const [list, load] = episodesByPeriod[period];
  return {
    rowsIn: ({ leaderboard }) => leaderboard[list],
    load: ({ limit, offset }) => load(limit, offset, isIndie),
    keyOf: ({ episode_id }) => episode_id,
  };
}

function showChart(
  period: TimePeriod,
  isIndie: boolean,
  category?: string,
): Ranking<LeaderboardShowRow> {
  const [list, load] = showsByPeriod[period];
  return {
    rowsIn: ({ leaderboard }) => leaderboard[list],
    load: ({ limit, offset }) => load(limit, offset, isIndie, category),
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
