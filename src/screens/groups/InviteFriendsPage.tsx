import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { followStatuses } from '@/core/constants/server';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { AboveKeyboard } from '@/platform/keyboard';
import { inviteToJoin } from '@/state/groups/GroupsActionCreators';
import type { GroupDetails, GroupMember } from '@/state/groups/records';
import { useSearchText } from '@/ui_kit/fields/useSearchText';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import { hasFailed } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { PersonRow } from '@/ui_kit/people/PersonRow';
import { openProfile } from '@/ui_kit/people/person';
import { RowButton } from '@/ui_kit/people/RowButton';
import type { PageProps } from '../page';
import { PeopleSearchResults } from '../people/PeopleSearchResults';
import { GroupShareRows, ShareRowsPlaceholder } from './GroupShareRows';
import { GroupSubpage } from './GroupSubpage';
import { groupFailure } from './group';
import {
  EmptyPeopleList,
  PeopleSearchField,
  SearchablePeoplePlaceholder,
  searchFieldHeight,
} from './PeopleSearchField';
import { useGroup, useGroupPeople } from './useGroup';

const placeholder = (
  <>
    <ShareRowsPlaceholder />
    <SearchablePeoplePlaceholder />
  </>
);

/** Invites people to a group: friends, users found by search, and people outside the app. */
export function InviteFriendsPage({ navigation, route }: PageProps<'InviteFriendsPage'>) {
  const { group, loadStatus } = useGroup(route.params.groupID);
  return (
    <GroupSubpage heading="Invite Friends" navigation={navigation}>
      {group ? (
        <Invitations group={group} navigation={navigation} />
      ) : (
        <Pending loadStatus={loadStatus} failure={groupFailure} placeholder={placeholder} />
      )}
    </GroupSubpage>
  );
}

function Invitations({ group, navigation }: { group: GroupDetails; navigation: NavigationHandle }) {
  const { group_id } = group;
  const { people: friends, ...loadStatus } = useGroupPeople('friendsToInviteList', group_id);
  // The count in the own profile may be older than the latest follow.
  const hasFriends = useSelector(
    ({ user, userProfileData }) =>
      userProfileData?.following_count !== 0 ||
      [...user.follows].some(({ status }) => status === followStatuses.following),
  );
  const search = useSearchText();
  /** Tracked here because search results don't include who has been invited. */
  const [invitedIDs, setInvitedIDs] = useState<readonly number[]>([]);
  const invitedFriends = friends.filter((friend) => friend.is_already_invited);
  if (loadStatus.state === 'loading') return placeholder;

  const invite = async (user_id: number) => {
    setInvitedIDs((ids) => [...ids, user_id]);
    const { ok } = await dispatch(inviteToJoin({ group_id, user_id }));
    if (!ok) setInvitedIDs((ids) => ids.filter((id) => id !== user_id));
  };
  const renderFriend = (friend: GroupMember) => (
    <PersonRow onPress={(id) => openProfile(id, navigation)} person={friend}>
      {friend.is_already_invited ? (
        <RowButton isOutlined title="Invited" />
      ) : (
        <RowButton onPress={() => invite(friend.user_id)} title="Invite" />
      )}
    </PersonRow>
  );
  const withoutFriends = hasFailed(loadStatus) ? (
    <Pending loadStatus={loadStatus} failure="Your friends could not be loaded." />
  ) : (
    <EmptyPeopleList
      text={
        hasFriends
          ? 'All of your friends are already in this group.'
          : 'You are not following anyone at the moment.'
      }
    />
  );

  const isSearching = search.text !== '';
  return (
    <AboveKeyboard>
      {/* During a search the list shrinks to its search field instead of unmounting, so the
          field keeps the focus and the keyboard. */}
      <View style={isSearching ? styles.fieldAlone : styles.all}>
        <LoadMoreList
          dataList={isSearching ? undefined : friends}
          keyExtractor={({ user_id }) => String(user_id)}
          ListEmptyComponent={isSearching ? undefined : withoutFriends}
          ListHeaderComponent={
            <>
              {!isSearching && <GroupShareRows group={group} />}
              <PeopleSearchField search={search} />
            </>
          }
          renderRow={renderFriend}
        />
      </View>
      {search.term !== '' && (
        <PeopleSearchResults
          forInvites
          InvitedSearchUserIds={[...invitedIDs, ...invitedFriends.map(({ user_id }) => user_id)]}
          navigation={navigation}
          onInviteToJoinPressed={invite}
          searchTerm={search.term}
        />
      )}
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 }, fieldAlone: { height: searchFieldHeight } });
