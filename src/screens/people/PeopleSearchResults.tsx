import { Keyboard, StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import type { DiscoveryPerson } from '@/state/discovery/records';
import { searchPeople } from '@/state/discovery/searchPeople';
import { peopleSearchSlot } from '@/state/slots';
import { NothingFoundLine } from '@/ui_kit/lists/NothingFoundLine';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { useSlot } from '@/ui_kit/loading/useSlot';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { openProfile } from '@/ui_kit/people/person';
import { RowButton } from '@/ui_kit/people/RowButton';
import { followOf } from '@/ui_kit/people/useFollow';

interface Props {
  navigation: NavigationHandle;
  searchTerm?: string;
  /** The rows offer "Invite" in place of "Follow". */
  forInvites?: boolean;
  InvitedSearchUserIds?: readonly number[];
  /** The parent sends the invitation and adds the id to `InvitedSearchUserIds`. */
  onInviteToJoinPressed?: (userID: number) => void;
}

export function PeopleSearchResults({
  navigation,
  searchTerm = '',
  forInvites = false,
  InvitedSearchUserIds = [],
  onInviteToJoinPressed,
}: Props) {
  const found = useSlot({
    slot: peopleSearchSlot,
    id: searchTerm,
    idIn: ({ search }) => search.peopleSearchTerm,
    recordIn: ({ search }) => search.peopleSearchResultsArray,
    load: () => dispatch(searchPeople(searchTerm)),
  });

  const buttonOf = (person: DiscoveryPerson) => {
    if (!forInvites) return <FollowButton {...followOf(person)} style={styles.follow} />;
    return InvitedSearchUserIds.includes(person.user_id) ? (
      <RowButton isOutlined title="Invited" />
    ) : (
      <RowButton onPress={() => onInviteToJoinPressed?.(person.user_id)} title="Invite" />
    );
  };

  return (
    <RowList
      loadStatus={found}
      empty={null}
      failure="People can’t be searched."
      header={
        found.state === 'ready' && found.record?.length === 0 ? <NothingFoundLine /> : undefined
      }
      // Remounts, so that new results start scrolled to the top.
      key={searchTerm}
      keyOf={({ user_id }) => user_id}
      onDragStartHandler={() => Keyboard.dismiss()}
      placeholder={
        <Placeholders count={10}>
          <PersonRowPlaceholder />
        </Placeholders>
      }
      renderRow={(person) => (
        <PersonRow
          handleLines={2}
          onPress={(userID) => openProfile(userID, navigation)}
          person={person}
          shows="handle"
        >
          {buttonOf(person)}
        </PersonRow>
      )}
      rows={found.state === 'ready' ? found.record : undefined}
    />
  );
}

const styles = StyleSheet.create({
  follow: { width: 98 },
});
