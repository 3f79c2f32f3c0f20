/*
 * Answers the websocket commands about people: profiles, follows, follow requests, blocks,
 * reports, searches and finding friends. Each command reads its arguments from the call, leaves
 * most changes to the functions in `acts`, and returns a plain record, often just a list of ids.
 * Such lists are narrowed to people the caller may see, through `findPeople` or `canMeet`. The
 * caller's own blocks are read separately, because blocked people must still show in the list
 * where a block is undone.
 */
import { findComment, findDiscussion } from '../acts/comments.ts';
import { followCounts } from '../acts/notifications.ts';
import {
  answerFollowRequest,
  block,
  findPeople,
  findPerson,
  follow,
  searchPeople,
  unblock,
  unfollow,
} from '../acts/people.ts';
import { findPost } from '../acts/posts.ts';
import { byUsername } from '../acts/profiles.ts';
import { findGrant } from '../outside/grants.ts';
import { teamIds } from '../world/people.ts';
import {
  canMeet,
  followeeIds,
  followerIds,
  followersToFollow,
  friendsOf,
  promotedPeople,
  relationTo,
} from '../world/relations.ts';
import type { Person } from '../world/types.ts';
import {
  type Commands,
  firstIds,
  firstOf,
  flagOf,
  idOf,
  idsOf,
  listOf,
  numberOf,
  type OwnCall,
  refuse,
  textOf,
} from './call.ts';
import { profileRecord } from './records/people.ts';

/**
 * Narrows ids to those that `findPeople` returns for this caller, so unknown or hidden people drop
 * out silently.
 */
const meetable = (call: OwnCall, ids: number[]) => findPeople(call, ids).map(idOf);

/**
 * Goes through everybody in the world. The caller is excluded by identity, so an address book that
 * holds their own number doesn't suggest them to themselves.
 */
const peopleWho = ({ world, me }: OwnCall, isWanted: (person: Person) => boolean) =>
  [...world.people.values()]
    .filter((person) => person !== me && canMeet(world, me.id, person) && isWanted(person))
    .map(idOf);

/** Latest first. */
const blockedIds = ({ world, me }: OwnCall) =>
  world.blocks
    .filter(({ blockerId }) => blockerId === me.id)
    .map(({ blockedId }) => blockedId)
    .reverse();

/** Whether a number out of an address book, in whatever way it is written there, is somebody's. */
function hasNumber({ phone }: Person, ownCountryCode: string, written: string): boolean {
  // Leading zeros are dropped, then the rest is tried as it is and with the caller's country code
  // in front. With code '44', '02071' becomes '2071' and matches the phone '442071' through the
  // second form; '00442071' matches it through the first. An entry of nothing but zeros is left
  // empty and must not match, or it would find people whose phone is empty.
  const digits = written.replace(/^0+/, '');
  return digits !== '' && [digits, ownCountryCode + digits].includes(phone);
}

/** What can be reported; each refuses what isn't there. */
const reported: Record<string, (call: OwnCall, id: number) => unknown> = {
  user: findPerson,
  review: findPost,
  comment: findComment,
  discussion: findDiscussion,
};

const socialPlatforms = ['facebook', 'twitter', 'instagram'] as const;

/** Friends on another platform, who said here who they are there. */
function friendsOn(call: OwnCall, platform: 'facebook' | 'twitter') {
  const given = findGrant(call.world, platform, textOf(call, 'token'));
  // For facebook the token is enough; for twitter the secret of the grant has to match too.
  const isWhole = platform === 'facebook' || given?.secret === textOf(call, 'token_secret');
  if (!given || !isWhole) refuse('Please sign in there first.');
  // The token only opens the list. Its content is everybody the caller can meet who has saved an
  // id for this platform.
  return { user_ids: peopleWho(call, ({ socialIds }) => socialIds[platform] !== undefined) };
}

export const peopleCommands = {
  get_user_profiles_for_ids(call) {
    const { world, me } = call;
    const ids = idsOf(call, 'id_array');
    // Whom you block you still see, in the list where that is undone.
    const blocked = blockedIds(call);
    // Keeps the requested order and skips unknown ids, since an empty array vanishes in `flatMap`.
    // `id_array` in the answer still repeats all requested ids, including those without a profile.
    const shown = ids
      .flatMap((id) => world.people.get(id) ?? [])
      .filter((person) => blocked.includes(person.id) || canMeet(world, me.id, person));
    return {
      message_id: 13,
      user_profiles: shown.map((person) => profileRecord(world, me.id, person)),
      id_array: ids,
    };
  },

  follow_users_with_ids(call) {
    const { world, me } = call;
    const ids = meetable(call, idsOf(call, 'id_array'));
    if (ids.length === 0) refuse('There is nobody to follow.');
    // The relations must be noted before following, because `follow` changes them and the answer
    // has to separate new from existing ones.
    const before = new Map(ids.map((id) => [id, relationTo(world, me.id, id)]));
    const after = ids.map((id) => ({ id, relation: follow(call, id) }));
    // Picks the ids that ended in a relation, by whether they were in it before. Somebody who was
    // 'pending' and still is counts as existing notifying; somebody who went from 'pending' to
    // 'following' counts as new following.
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
    // The counts are read after the unfollow so that they include it. `relationTo` has its ids
    // swapped here, because `is_follower` asks whether that person follows the caller.
    return {
      ...followCounts(world, me.id),
      // Clients ask for the promoted people again when this was one of them.
      is_influencer: world.people.get(id)?.isPromoted ?? false,
      is_follower: relationTo(world, id, me.id) === 'following',
    };
  },
  accept_reject_user_follow(call) {
    answerFollowRequest(call, numberOf(call, 'user_id'), flagOf(call, 'accepted'));
    // Read after the answer is recorded, since accepting a request adds a follower.
    return followCounts(call.world, call.me.id);
  },
  /** Those of a private person are for the people whom they let in. */
  get_follow_profile_ids(call) {
    const { world, me } = call;
    // An id of 0 stands for the caller.
    const person = findPerson(call, numberOf(call, 'user_id') || me.id);
    const relation = relationTo(world, me.id, person.id);
    // 'own_profile' is listed so that private people can see their own lists. Others who aren't
    // let in get an empty list and no refusal.
    const isOpen = !person.isPrivate || ['own_profile', 'following'].includes(relation);
    const find = flagOf(call, 'get_followers') ? followerIds : followeeIds;
    const ids = isOpen ? meetable(call, find(world, person.id)) : [];
    return firstIds(call, 'follow_ids', flagOf(call, 'top_five') ? ids.slice(0, 5) : ids);
  },
  // Passing `false` makes `followerIds` return those whose follow is still waiting for an answer,
  // in place of the accepted followers.
  get_follow_request_user_ids_list: (call) => ({
    message_id: 24,
    ...firstIds(call, 'user_ids', meetable(call, followerIds(call.world, call.me.id, false))),
  }),

  get_promoted_user_ids: ({ world, me }) => ({
    message_id: 36,
    user_ids: promotedPeople(world, me),
  }),
  get_people_following_you: ({ world, me }) => ({ user_ids: followersToFollow(world, me) }),
  get_fof_user_ids: ({ world, me }) => ({
    message_id: 37,
    user_ids: friendsOf(world, me, followeeIds(world, me.id)),
  }),
  // The same search as for friends of friends, but starting from the team's ids and not from the
  // caller's followees.
  get_friends_of_sonavera_team: ({ world, me }) => ({ user_ids: friendsOf(world, me, teamIds) }),
  remove_suggested_user_with_user_id(call) {
    const id = numberOf(call, 'user_id');
    // Noted on the caller alone; it neither blocks nor unfollows the person.
    call.me.unwantedIds.push(id);
    return { user_id: id };
  },

  block_user_with_user_id(call) {
    block(call, numberOf(call, 'user_id'));
    return { success: true };
  },
  unblock_user_with_user_id(call) {
    unblock(call, numberOf(call, 'user_id'));
    return { success: true };
  },
  get_blocked_user_ids(call) {
    const { first, last_page } = firstOf(call, blockedIds(call));
    // The message and the answer to its command each have their name for the list.
    return { message_id: 31, block_user_ids: first, blocked_user_ids: first, last_page };
  },
  report_content_with_id_and_type(call) {
    const type = textOf(call, 'item_type');
    // `Object.hasOwn` keeps out inherited names: a type of 'toString' would otherwise find a
    // function on the object's prototype and pass the next check.
    const find = Object.hasOwn(reported, type) ? reported[type] : undefined;
    if (!find) refuse('This can’t be reported.');
    // Called only for its refusal when the item isn't there; the result is dropped and no report
    // is stored.
    find(call, numberOf(call, 'item_id'));
    return { success: true };
  },

  search_user_with_username_or_email: (call) => ({
    user_ids: searchPeople(call, textOf(call, 'search_term')).map(idOf),
  }),
  search_people_for_tagging: (call) => ({
    user_ids: searchPeople(call, textOf(call, 'search_term')).map(idOf),
  }),
  check_existing_tagged_user(call) {
    const person = byUsername(call.world, textOf(call, 'search_term').replace(/^@/, ''));
    return { user_ids: person ? meetable(call, [person.id]) : [] };
  },
  get_user_ids_for_email_and_phone(call) {
    // Both sides of the email comparison are put in lower case, and the sent one is trimmed too. A
    // person who matches by email and by phone is still listed once, because people are filtered
    // and not the entries.
    const emails = listOf(call, 'emails_array').map((email) => String(email).trim().toLowerCase());
    const numbers = listOf(call, 'phone_array').map(String);
    return {
      user_ids: peopleWho(
        call,
        (person) =>
          emails.includes(person.email.toLowerCase()) ||
          numbers.some((number) => hasNumber(person, call.me.countryCode, number)),
      ),
    };
  },
  get_fb_friends_on_sonavera: (call) => friendsOn(call, 'facebook'),
  get_twitter_friends_on_sonavera: (call) => friendsOn(call, 'twitter'),
  save_social_id_for_platform(call) {
    // Searching the fixed list turns free text into one of the known platform names, so no other
    // key can be written to `socialIds`. Saving again replaces the earlier id.
    const platform = socialPlatforms.find((one) => one === textOf(call, 'social_platform'));
    if (!platform) refuse('We don’t know this platform.');
    call.me.socialIds[platform] = textOf(call, 'social_id');
    return { success: true };
  },
} as const satisfies Commands;
