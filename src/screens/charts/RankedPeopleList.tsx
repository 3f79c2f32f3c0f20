import type { NavigationHandle } from '@/core/navigation';
import type { RankedPerson } from '@/state/discovery/records';
import type { getMostPopularPodcasters } from '@/state/discovery/SearchActionCreators';
import { RowList } from '@/ui_kit/lists/RowList';
import { isPending } from '@/ui_kit/loading/LoadStatus';
import { RankedPersonPlaceholders, RankedPersonRow, type RowEnd } from './RankedPersonRow';
import { useRanking } from './useRanking';

export interface PeopleBoard {
  /** The store field. It isn't cleared on unmount, because the Search tab shows its first rows. */
  list: 'mostPopularPodcasters' | 'peopleWithTheMostListens' | 'peopleWithTheMostReviews';
  load: typeof getMostPopularPodcasters;
  end: RowEnd;
}

const keyOf = ({ user_data }: RankedPerson) => user_data.user_id;

export function RankedPeopleList({
  list,
  load,
  end,
  navigation,
}: PeopleBoard & { navigation: NavigationHandle }) {
  const { rows, loadStatus } = useRanking({
    rowsIn: ({ search }) => search[list],
    load: ({ limit, loadedCount }) => load(limit, loadedCount),
    keyOf,
  });
  const placeholder = <RankedPersonPlaceholders count={6} end={end} />;
  const canRefresh = !isPending(loadStatus) || loadStatus.state === 'refreshing';
  return (
    <RowList
      loadStatus={loadStatus}
      empty={null}
      failure="The rankings could not be loaded."
      keyOf={keyOf}
      morePlaceholder={placeholder}
      onRefresh={canRefresh ? loadStatus.refresh : undefined}
      placeholder={placeholder}
      renderRow={(row, index) => (
        <RankedPersonRow end={end} navigation={navigation} position={index + 1} row={row} />
      )}
      rows={rows}
    />
  );
}
