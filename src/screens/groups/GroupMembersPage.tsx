import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { acceptOrRejectJoinRequest } from '@/state/groups/GroupsActionCreators';
import type { GroupDetails, PersonInGroup } from '@/state/groups/records';
import { useSending } from '@/ui_kit/buttons/useSending';
import { counted } from '@/ui_kit/format/counted';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { AcceptOrDecline } from '@/ui_kit/people/AcceptOrDecline';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { openProfile, openProfileOrOwnTab, personOf } from '@/ui_kit/people/person';
import { followOf } from '@/ui_kit/people/useFollow';
import type { PageProps } from '../page';
import { GroupSubpage } from './GroupSubpage';
import { membersFailure } from './group';
import { MembersGate } from './MembersGate';
import { type MemberLine, memberLines } from './members';
import { useGroup, useGroupPeople, useGroupSelector } from './useGroup';

/** A group's members and, for admins, the pending requests to join. */
export function GroupMembersPage({ navigation, route }: PageProps<'GroupMembersPage'>) {
  const { groupId, memberCount = 0, isUserMember = false } = route.params;
  const { group, loadStatus } = useGroup(groupId);
  const count = group?.member_count ?? memberCount;
  return (
    <GroupSubpage heading={counted(count, 'Member')} navigation={navigation}>
      <MembersGate
        group={group}
        loadStatus={loadStatus}
        placeholder={<MembersPlaceholder hasOwnRow={isUserMember} />}
      >
        {(shown) => <Members group={shown} navigation={navigation} />}
      </MembersGate>
    </GroupSubpage>
  );
}

function Members({ group, navigation }: { group: GroupDetails; navigation: NavigationHandle }) {
  const { group_id, is_user_admin: is_admin, is_user_member, is_group_private } = group;
  const { people: members, ...loadStatus } = useGroupPeople('otherMembers', group_id);
  const pending = useGroupSelector(group_id, ({ pendingMembers }) => pendingMembers);
  const follows = useSelector(({ user }) => user.follows);
  const profile = useSelector(({ userProfileData }) => userProfileData);
  const isIn = is_user_member || is_admin;
  // An edit changes the profile's `user_bio`, but not the `short_bio` that `personOf` reads.
  const own =
    profile && isIn ? { ...personOf(profile), user_bio: profile.user_bio, is_admin } : undefined;

  const renderLine = ({ person, kind, heading }: MemberLine) => (
    <>
      {heading && <Heading text={heading} />}
      <PersonRow
        onPress={(id) =>
          kind === 'own' ? openProfileOrOwnTab(id, navigation) : openProfile(id, navigation)
        }
        person={person}
      >
        {kind === 'request' && <RequestAnswer group_id={group_id} user_id={person.user_id} />}
        {kind === 'followable' && person.is_following !== null && (
          <FollowButton {...followOf(person)} style={follow} />
        )}
      </PersonRow>
    </>
  );
  return (
    <RowList
      loadStatus={loadStatus}
      empty={null}
      failure={membersFailure}
      keyOf={({ person }) => person.user_id}
      placeholder={
        <MembersPlaceholder hasOwnRow={is_user_member} hasRequests={is_admin && is_group_private} />
      }
      renderRow={renderLine}
      rows={
        loadStatus.state === 'ready' ? memberLines({ own, pending, members, follows }) : undefined
      }
    />
  );
}

function RequestAnswer(request: PersonInGroup) {
  const { isSending, send } = useSending();
  const answer = (accept_request: boolean) =>
    send(() => dispatch(acceptOrRejectJoinRequest({ ...request, accept_request })));
  return (
    <AcceptOrDecline bin={sharedPictures.bin} isBusy={isSending} onAnswer={answer} title="Accept" />
  );
}

const Heading = ({ text }: { text: string }) => (
  <Text role="heading" style={styles.heading}>
    {text}
  </Text>
);

function MembersPlaceholder(has: { hasOwnRow?: boolean; hasRequests?: boolean }) {
  const section = (heading: string, end: typeof follow | null) => (
    <>
      <Heading text={heading} />
      <Placeholders count={4}>
        <PersonRowPlaceholder end={end} />
      </Placeholders>
    </>
  );
  return (
    <View style={styles.placeholder}>
      {has.hasOwnRow && <PersonRowPlaceholder end={null} />}
      {has.hasRequests && section('Pending members', { height: 40, width: 126 })}
      {section('People you follow', null)}
      {section('Other members', follow)}
    </View>
  );
}

const follow = { height: 40, width: 98 };

const styles = StyleSheet.create({
  heading: { ...textStyle('21-bold-black'), padding: CorValues.padding, paddingBottom: 4 },
  placeholder: { flexShrink: 1, overflow: 'hidden' },
});
