/*
 * Finds people for the caller: by search text, by username, by the contents of an address book, or
 * by a sign-in on another platform. The handlers answer with `user_ids`, taken from the people the
 * caller may see. The two platform commands first need a grant that matches the sent token, and
 * the ids they compare are those that `save_social_id_for_platform` stores on a person.
 */
import { allVisiblePeople, findPeople, searchPeople } from '../../acts/people.ts';
import { byUsername } from '../../acts/profiles.ts';
import { idOf } from '../../collections.ts';
import { findGrant } from '../../outside/grants.ts';
import type { Person } from '../../world/types.ts';
import type { Commands, OwnCall } from '../call.ts';
import { listOf, oneOf, refuse, textOf } from '../call.ts';
import { actionHandler } from '../forms.ts';

/**
 * The caller is left out by object identity, which needs `call.me` to be the very object from the
 * world and not a copy.
 */
const othersWho = (call: OwnCall, isWanted: (person: Person) => boolean) =>
  allVisiblePeople(call)
    .filter((person) => person !== call.me && isWanted(person))
    .map(idOf);

const searchSent = (call: OwnCall) => ({
  user_ids: searchPeople(call, textOf(call, 'search_term')).map(idOf),
});

/** Whether an address book's number, with or without the country code, is this person's. */
function hasNumber({ phone }: Person, ownCountryCode: string, written: string): boolean {
  // With the country code 49, a written 0301 becomes 301 and is compared as 301 and 49301; 0049301
  // becomes 49301 and matches directly. A number of nothing but zeros ends up empty and must not
  // match people without a phone.
  const digits = written.replace(/^0+/, '');
  return digits !== '' && [digits, ownCountryCode + digits].includes(phone);
}

const socialPlatforms = ['facebook', 'twitter', 'instagram'] as const;

/** Stands in for the caller's friends on a platform: everybody who has saved an id there. */
function friendsOn(call: OwnCall, platform: 'facebook' | 'twitter') {
  const given = findGrant(call.world, platform, textOf(call, 'token'));
  // Facebook sends just a token, while a Twitter sign-in also has to bring the secret that belongs
  // to its token.
  const isWhole = platform === 'facebook' || given?.secret === textOf(call, 'token_secret');
  if (!given || !isWhole) refuse('Please sign in there first.');
  return { user_ids: othersWho(call, ({ socialIds }) => socialIds[platform] !== undefined) };
}

export const friendFindingCommands = {
  search_user_with_username_or_email: searchSent,
  search_people_for_tagging: searchSent,
  check_existing_tagged_user(call) {
    const person = byUsername(call.world, textOf(call, 'search_term').replace(/^@/, ''));
    return { user_ids: person ? findPeople(call, [person.id]).map(idOf) : [] };
  },
  get_user_ids_for_email_and_phone(call) {
    // Letter case is removed here and from the stored address below, so that both sides compare
    // alike. Entries are turned into text first, as the sent list may hold other types.
    const emails = listOf(call, 'emails_array').map((email) => String(email).trim().toLowerCase());
    const numbers = listOf(call, 'phone_array').map(String);
    return {
      user_ids: othersWho(
        call,
        (person) =>
          emails.includes(person.email.toLowerCase()) ||
          numbers.some((number) => hasNumber(person, call.me.countryCode, number)),
      ),
    };
  },
  get_fb_friends_on_sonavera: (call) => friendsOn(call, 'facebook'),
  get_twitter_friends_on_sonavera: (call) => friendsOn(call, 'twitter'),
  save_social_id_for_platform: actionHandler((call) => {
    const platform = oneOf(call, 'social_platform', socialPlatforms);
    // `refuse` doesn't return, so the next line can use `platform` as one of the three known
    // names.
    if (!platform) refuse('We don’t know this platform.');
    call.me.socialIds[platform] = textOf(call, 'social_id');
  }),
} as const satisfies Commands;
