import { Keyboard } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { groupSearch } from '@/state/discovery/SearchActionCreators';
import { NothingFoundLine } from '@/ui_kit/lists/NothingFoundLine';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { useSearch } from '@/ui_kit/loading/useSearch';
import { groupRows } from '../../discovery/looks/groupLooks';

interface Props {
  navigation: NavigationHandle;
  searchTerm: string;
}

const look = groupRows('result');

async function searchGroups(search_term: string) {
  const reply = await dispatch(groupSearch({ search_term }));
  return reply.ok ? reply.body : undefined;
}

/** The groups that match a search term, each with a join or leave button. */
export function GroupSearchResults({ navigation, searchTerm }: Props) {
  const search = useSearch(searchTerm, searchGroups);
  // Read from the store, not from the response, so that a join here or on the group's page updates
  // the row.
  const groups = useSelector(({ search }) => search.groupSearchResultsArray);
  const isReady = search.state === 'ready';
  return (
    <RowList
      loadStatus={search}
      empty={null}
      failure="Groups can't be searched."
      header={isReady && groups.length === 0 ? <NothingFoundLine /> : undefined}
      // Remounts, so that new results start scrolled to the top.
      key={searchTerm}
      keyOf={look.keyOf}
      onDragStartHandler={() => Keyboard.dismiss()}
      placeholder={
        <Placeholders count={6} label="Searching">
          {look.placeholder}
        </Placeholders>
      }
      renderRow={(group) => look.renderEntry(group, navigation)}
      rows={isReady ? groups : undefined}
    />
  );
}
