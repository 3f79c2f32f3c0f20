/*
 * Shows a chart of episodes without rankings or a toggle button. For a given period, chartOf tells
 * the list where the rows are in the state, how to load more and what identifies a row.
 */
import { numOfItemsPerPage } from '@/core/constants/lists';
import type { DiscoveryEpisode } from '@/state/discovery/records';
import { getFriendsListenedToList } from '@/state/discovery/SearchActionCreators';
import { LeaderboardFrame } from '../charts/LeaderboardFrame';
import { LeaderboardList } from '../charts/LeaderboardList';
import type { TimePeriod } from '../charts/periods';
import { ChartEpisodeRow } from '../charts/rows';
import type { Ranking } from '../charts/useRanking';
import type { PageProps } from '../page';

/**
 * The period goes into the request only; rowsIn reads the same state field for each period.
 */
const chartOf = (period: TimePeriod): Ranking<DiscoveryEpisode> => ({
  rowsIn: ({ search }) => search.friendsListendToList,
  // Asks for numOfItemsPerPage entries, starting at the offset that the caller supplies.
  load: ({ offset }) => getFriendsListenedToList(offset, numOfItemsPerPage, period),
  // Serves as the row's key, so an episode may appear only once in the chart.
  keyOf: ({ episode_id }) => episode_id,
});

/** The chart of the episodes that the user's friends have listened to. */
export const YourFriendsListenedToPage = ({
  navigation,
}: PageProps<'YourFriendsListenedToPage'>) => (
  <LeaderboardFrame
    headerText="Your friends listened to"
    navigation={navigation}
    showToggleButton={false}
  >
    <LeaderboardList
      chartOf={chartOf}
      hasRankings={false}
      renderRow={(episode, position) => (
        <ChartEpisodeRow episode={episode} navigation={navigation} position={position} />
      )}
    />
  </LeaderboardFrame>
);
