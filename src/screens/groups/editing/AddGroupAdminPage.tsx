import { useState } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { AboveKeyboard } from '@/platform/keyboard';
import { addGroupAdmin, demoteAdmin } from '@/state/groups/GroupsActionCreators';
import type { GroupMember } from '@/state/groups/records';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import { Pending } from '@/ui_kit/loading/Pending';
import { PersonRow } from '@/ui_kit/people/PersonRow';
import { openProfile } from '@/ui_kit/people/person';
import { RowButton } from '@/ui_kit/people/RowButton';
import type { PageProps } from '../../page';
import { GroupSubpage } from '../GroupSubpage';
import { membersFailure } from '../group';
import { MembersGate } from '../MembersGate';
import { isMatch } from '../members';
import {
  EmptyPeopleList,
  PeopleSearchField,
  SearchablePeoplePlaceholder,
} from '../PeopleSearchField';
import { useGroup, useGroupPeople } from '../useGroup';

interface Props {
  groupId: number;
  navigation: NavigationHandle;
}

const placeholder = <SearchablePeoplePlaceholder />;

/** Lets an admin promote members and demote admins. */
export function AddGroupAdminPage({ navigation, route }: PageProps<'AddGroupAdminPage'>) {
  const { groupId } = route.params;
  const loadedGroup = useGroup(groupId);
  return (
    <GroupSubpage heading="Add group admins" navigation={navigation}>
      <MembersGate {...loadedGroup} placeholder={placeholder}>
        {() => <Candidates groupId={groupId} navigation={navigation} />}
      </MembersGate>
    </GroupSubpage>
  );
}

function Candidates({ groupId, navigation }: Props) {
  const { people, ...loadStatus } = useGroupPeople('otherMembers', groupId);
  /** Null until the user has typed in the search field. */
  const [typed, setTyped] = useState<string | null>(null);
  if (loadStatus.state !== 'ready') {
    return <Pending loadStatus={loadStatus} failure={membersFailure} placeholder={placeholder} />;
  }

  const text = typed ?? '';
  return (
    <AboveKeyboard>
      <PeopleSearchField search={{ text, changeText: setTyped }} />
      <LoadMoreList
        dataList={people.filter((member) => isMatch(member, text))}
        // Remounts, so that new results start scrolled to the top.
        key={text}
        keyExtractor={({ user_id }) => String(user_id)}
        ListEmptyComponent={
          <EmptyPeopleList
            text={typed === null ? 'No admins are in this group.' : 'No matches found.'}
          />
        }
        renderRow={(member) => (
          <Candidate groupId={groupId} member={member} navigation={navigation} />
        )}
      />
    </AboveKeyboard>
  );
}

/** The store updates the role optimistically, and rolls it back if the request fails. */
function Candidate({ member, groupId, navigation }: Props & { member: GroupMember }) {
  const { user_id, is_admin } = member;
  const change = is_admin ? demoteAdmin : addGroupAdmin;
  return (
    <PersonRow isPictureInert onPress={(id) => openProfile(id, navigation)} person={member}>
      <RowButton
        isOutlined={is_admin}
        onPress={() => dispatch(change({ group_id: groupId, user_id }))}
        title={is_admin ? 'Demote' : 'Promote'}
      />
    </PersonRow>
  );
}
