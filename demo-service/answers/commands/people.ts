/*
 * Answers the commands about profiles, following, follow requests, suggestions, blocks and
 * reports. The handlers read their fields from the call, leave most changes to the functions in
 * acts, and then build the reply from the world as it stands after the change. Lists of followers,
 * followees and requests pass through a visibility filter before they are cut to the requested
 * length. Suggestions come straight from the relation functions, based on the caller and, for
 * friends of friends, on a starting set of ids.
 */
import { findComment, findDiscussion } from '../../acts/comments.ts';
import { followCounts } from '../../acts/notifications.ts';
import {
  answerFollowRequest,
  block,
  findPeople,
  findPerson,
  follow,
  unblock,
  unfollow,
} from '../../acts/people.ts';
import { findPost } from '../../acts/posts.ts';
import { entryOf, idOf, withIds } from '../../collections.ts';
import { teamIds } from '../../world/people.ts';
import {
  canSeePerson,
  followeeIds,
  followerIds,
  followersToFollow,
  friendsOf,
  promotedPeople,
  relationTo,
} from '../../world/relations.ts';
import {
  booleanOf,
  type Commands,
  idsOf,
  numberOf,
  type OwnCall,
  refuse,
  textOf,
} from '../call.ts';
import { actionHandler, done, firstIds, firstOf, recordsForIds } from '../forms.ts';
import { profileRecord } from '../records/people.ts';

/**
 * Keeps only the people whom findPeople returns for this caller, so an id that the caller may not
 * see is dropped silently instead of causing a refusal.
 */
const visibleIds = (call: OwnCall, ids: number[]) => findPeople(call, ids).map(idOf);

/** The people whom the caller blocks, latest first. */
const blockedIds = ({ world, me }: OwnCall) =>
  world.blocks
    .filter(({ blockerId }) => blockerId === me.id)
    .map(({ blockedId }) => blockedId)
    .reverse();

/** A lookup for each type of content that can be reported. Each refuses an unknown id. */
const reported: Record<string, (call: OwnCall, id: number) => unknown> = {
  user: findPerson,
  review: findPost,
  comment: findComment,
  discussion: findDiscussion,
};

/** Includes the people whom the caller blocks, since the list of blocked users shows them. */
function visiblePeople(call: OwnCall, ids: number[]) {
  const { world, me } = call;
  const blocked = blockedIds(call);
  return withIds(world.people, ids).filter(
    (person) => blocked.includes(person.id) || canSeePerson(world, me.id, person),
  );
}

export const peopleCommands = {
  get_user_profiles_for_ids: recordsForIds(
    'user_profiles',
    visiblePeople,
    ({ world, me }, person) => profileRecord(world, me.id, person),
    13,
  ),

  follow_users_with_ids(call) {
    const { world, me } = call;
    // A mixed list goes on with the visible people. The command is refused only if nobody is left.
    const ids = visibleIds(call, idsOf(call, 'id_array'));
    if (ids.length === 0) refuse('There is nobody to follow.');
    // Must be read before the follow calls below, which change these relations. Afterwards a new
    // follow could no longer be told from an old one.
    const before = new Map(ids.map((id) => [id, relationTo(world, me.id, id)]));
    const after = ids.map((id) => ({ id, relation: follow(call, id) }));
    // Picks the ids that now have the given relation and either just got it or had it before. If
    // the caller sends Omar and Lena and already follows Lena, both end up as "following", but
    // Omar lands in the new list and Lena in the existing one. Somebody who was pending and is now
    // followed counts as new.
    const those = (relation: string, isNew: boolean) =>
      after
        .filter((one) => one.relation === relation && (before.get(one.id) !== relation) === isNew)
        .map(idOf);
    return {
      ...followCounts(world, me.id),
      new_following_user_ids: those('following', true),
      existing_following_user_ids: those('following', false),
      new_notifying_user_ids: those('pending', true),
      existing_notifying_user_ids: those('pending', false),
    };
  },
  unfollow_user_with_id(call) {
    const { world, me } = call;
    const id = numberOf(call, 'user_id');
    unfollow(call, id);
    // The counts are read after the change. The last field asks for the opposite direction,
    // whether that person follows the caller, which an unfollow doesn't touch.
    return {
      ...followCounts(world, me.id),
      // Clients reload the promoted people if the unfollowed person was one.
      is_influencer: world.people.get(id)?.isPromoted ?? false,
      is_follower: relationTo(world, id, me.id) === 'following',
    };
  },
  accept_reject_user_follow(call) {
    answerFollowRequest(call, numberOf(call, 'user_id'), booleanOf(call, 'accepted'));
    return followCounts(call.world, call.me.id);
  },
  /** A private person's followers and followees are visible only to them and their followers. */
  get_follow_profile_ids(call) {
    const { world, me } = call;
    // A missing id is read as NaN, which is falsy like 0, so both stand for the caller's own
    // lists.
    const person = findPerson(call, numberOf(call, 'user_id') || me.id);
    const relation = relationTo(world, me.id, person.id);
    // A pending request isn't enough to open a private person's lists. A closed list is answered
    // as an empty one, not as a refusal.
    const isOpen = !person.isPrivate || ['own_profile', 'following'].includes(relation);
    const find = booleanOf(call, 'get_followers') ? followerIds : followeeIds;
    const ids = isOpen ? visibleIds(call, find(world, person.id)) : [];
    // The cut to five comes first, so the usual limit and the last_page flag work on the shortened
    // list.
    return firstIds(call, 'follow_ids', booleanOf(call, 'top_five') ? ids.slice(0, 5) : ids);
  },
  // Passing false asks for the people whose request is still open instead of the accepted
  // followers.
  get_follow_request_user_ids_list: (call) => ({
    message_id: 24,
    ...firstIds(call, 'user_ids', visibleIds(call, followerIds(call.world, call.me.id, false))),
  }),

  get_promoted_user_ids: ({ world, me }) => ({
    message_id: 36,
    user_ids: promotedPeople(world, me),
  }),
  get_people_following_you: ({ world, me }) => ({ user_ids: followersToFollow(world, me) }),
  // Shares its search with the team suggestions below. Only the starting set differs: the caller's
  // followees here, the team there.
  get_fof_user_ids: ({ world, me }) => ({
    message_id: 37,
    user_ids: friendsOf(world, me, followeeIds(world, me.id)),
  }),
  get_friends_of_sonavera_team: ({ world, me }) => ({ user_ids: friendsOf(world, me, teamIds) }),
  remove_suggested_user_with_user_id(call) {
    const id = numberOf(call, 'user_id');
    // The id is kept with the caller and without a note of which suggestion list it came from.
    call.me.unwantedIds.push(id);
    return { user_id: id };
  },

  block_user_with_user_id: actionHandler((call) => block(call, numberOf(call, 'user_id'))),
  unblock_user_with_user_id: actionHandler((call) => unblock(call, numberOf(call, 'user_id'))),
  get_blocked_user_ids(call) {
    const { first, last_page } = firstOf(call, blockedIds(call));
    // The client's message handler and the command's callback read the list under different names.
    return { message_id: 31, block_user_ids: first, blocked_user_ids: first, last_page };
  },
  report_content_with_id_and_type(call) {
    // The type is refused if it has no entry in the table, and the lookup then refuses an unknown
    // id. Its result is unused: it runs only for that refusal, and the report's comment is not
    // stored here.
    const find = entryOf(reported, textOf(call, 'item_type')) ?? refuse('This can’t be reported.');
    find(call, numberOf(call, 'item_id'));
    return done;
  },
} as const satisfies Commands;
