import {
  createGroup,
  deleteGroup,
  editGroup,
  findGroup,
  findReadableGroup,
  inviteToGroup,
  isAdmin,
  isMember,
  joinGroup,
  leaveGroup,
  removeMember,
  setAdmin,
  setGroupPicture,
  setGroupPrivacy,
} from '../../acts/groups.ts';
import { findPeople, findPerson } from '../../acts/people.ts';
import { deletePost, pinPost } from '../../acts/posts.ts';
import { latestFirst, mostFirst, withIds } from '../../collections.ts';
import { adminIds, memberIds } from '../../world/members.ts';
import { followeeIds } from '../../world/relations.ts';
import { day } from '../../world/time.ts';
import type { Group, Person } from '../../world/types.ts';
import {
  booleanOf,
  fileOf,
  numberOf,
  type OwnCall,
  type PathEntry,
  type Paths,
  textOf,
} from '../call.ts';
import { actionHandler, done, pageOf } from '../forms.ts';
import { groupDetails, groupMember, listedGroup } from '../records/groups.ts';
import { search } from '../search.ts';
import { postSent } from './feed.ts';

/** A POST path that runs `change` with the sent `group_id` and `user_id`. */
const changing = (change: (call: OwnCall, groupId: number, personId: number) => void) =>
  ({
    method: 'POST',
    answer: actionHandler((call) =>
      change(call, numberOf(call, 'group_id'), numberOf(call, 'user_id')),
    ),
  }) as const satisfies PathEntry;

/** A GET path that returns a page of the groups that `choose` selects. */
const listing = (choose: (groups: Group[], call: OwnCall) => Group[]) =>
  ({
    method: 'GET',
    answer(call) {
      const chosen = choose([...call.world.groups.values()], call);
      return pageOf(call, chosen).map((group) => listedGroup(call, group));
    },
  }) as const satisfies PathEntry;

/** Counts a group's posts of the last 30 days. */
function activityIn({ world }: OwnCall): (group: Group) => number {
  const since = Date.now() - 30 * day;
  const posts = [...world.posts.values()].filter(({ at }) => at > since);
  return ({ id }) => posts.filter(({ groupId }) => groupId === id).length;
}

const listPeople = (call: OwnCall, group: Group, people: Person[]) =>
  people.map((person) => groupMember(call, group, person));

export const groupPaths = {
  'v2/groups/details': {
    method: 'GET',
    answer: (call) => groupDetails(call, findGroup(call.world, numberOf(call, 'groupId'))),
  },
  /** A person's groups, most recently joined first. */
  'v2/groups/get-user-group-membership': listing((groups, call) => {
    const { id } = findPerson(call, numberOf(call, 'user_id'));
    const memberships = groups.flatMap((group) =>
      group.members
        .filter(({ personId }) => personId === id)
        .map(({ joinedAt }) => ({ group, at: joinedAt })),
    );
    return latestFirst(memberships).map(({ group }) => group);
  }),
  /** Leaves the caller out, since clients add their own user. Only admins get the join requests. */
  'v2/groups/get-group-members': {
    method: 'GET',
    answer(call) {
      const group = findReadableGroup(call, numberOf(call, 'groupId'));
      const asking = isAdmin(call, group) ? group.requestIds : [];
      const others = memberIds(group).filter((id) => id !== call.me.id);
      return {
        pending_members: listPeople(call, group, findPeople(call, asking)),
        group_members: listPeople(call, group, findPeople(call, others)),
      };
    },
  },
  /** Includes blocked admins: clients count the admins to decide whether the user may leave. */
  'v2/groups/get-group-admins': {
    method: 'GET',
    answer(call) {
      const group = findReadableGroup(call, numberOf(call, 'groupId'));
      return listPeople(call, group, withIds(call.world.people, adminIds(group)));
    },
  },
  'v2/groups/friends-not-in-group': {
    method: 'GET',
    answer(call) {
      const group = findGroup(call.world, numberOf(call, 'groupId'));
      const members = memberIds(group);
      const ids = followeeIds(call.world, call.me.id).filter((id) => !members.includes(id));
      return {
        friend_objs: listPeople(call, group, findPeople(call, ids)).map((friend) => ({
          ...friend,
          is_already_invited: group.invitedIds.includes(friend.user_id),
        })),
      };
    },
  },

  'v2/groups/get-sonavera-recommended-groups': listing((groups) =>
    groups.filter(({ isRecommended }) => isRecommended),
  ),
  'v2/groups/get-groups-with-most-members': listing((groups) =>
    mostFirst(groups, ({ members }) => members.length),
  ),
  'v2/groups/newly-created-groups': listing((groups) =>
    groups.sort((a, b) => b.createdAt - a.createdAt),
  ),
  'v2/groups/most-active-groups': listing((groups, call) => mostFirst(groups, activityIn(call))),
  /** The groups that the caller isn't in, sorted by how many of the caller's followees are. */
  'v2/groups/discover-these-groups': listing((groups, call) => {
    const friends = new Set(followeeIds(call.world, call.me.id));
    return mostFirst(
      groups.filter((group) => !isMember(call, group)),
      (group) => memberIds(group).filter((id) => friends.has(id)).length,
    );
  }),
  'v2/groups/search-for-groups': {
    method: 'POST',
    answer(call) {
      const found = search(textOf(call, 'search_term'), call.world.groups.values(), (group) => [
        group.name,
        group.description,
      ]);
      return found.map((group) => listedGroup(call, group));
    },
  },

  'v2/groups/join-a-group': changing(joinGroup),
  'v2/groups/leave-group': changing(leaveGroup),
  'v2/notifications/invite-to-join': changing(inviteToGroup),

  'v2/groups/create-new-group': {
    method: 'POST',
    answer: (call) => ({
      group_id: createGroup(call, textOf(call, 'name'), textOf(call, 'description')).id,
    }),
  },
  'v2/groups/update-group-details': changing((call, groupId) =>
    editGroup(call, groupId, {
      name: textOf(call, 'updated_group_name'),
      description: textOf(call, 'updated_group_description'),
      rules: textOf(call, 'updated_long_description'),
    }),
  ),
  'v2/groups/upload-group-photo': {
    method: 'POST',
    async answer(call) {
      await setGroupPicture(call, numberOf(call, 'groupId'), fileOf(call, 'imageFile'));
      return done;
    },
  },
  'v2/groups/change-group-visibility': changing((call, groupId) =>
    setGroupPrivacy(call, groupId, booleanOf(call, 'is_private')),
  ),
  'v2/groups/delete-group': changing(deleteGroup),
  'v2/groups/add-group-admin': changing((call, groupId, personId) =>
    setAdmin(call, groupId, personId, true),
  ),
  'v2/groups/demote-user': changing((call, groupId, personId) =>
    setAdmin(call, groupId, personId, false),
  ),
  'v2/groups/kick-user': changing(removeMember),

  'v2/groups/post-to-a-group': { method: 'POST', answer: postSent },
  'v2/groups/pin-unpin-post': changing((call) =>
    pinPost(call, numberOf(call, 'post_id'), booleanOf(call, 'pin_status')),
  ),
  'v2/groups/delete-post': changing((call) => deletePost(call, numberOf(call, 'post_id'))),
} as const satisfies Paths;
