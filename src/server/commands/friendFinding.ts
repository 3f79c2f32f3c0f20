import type { socialPlatforms } from '@/core/constants/sharing';
import { notNull } from '@/core/records/emptiness';
import { record } from '@/core/records/shapes';
import { ids } from '../caches/entityRecords';
import { requestedIDs } from './answers';
import { command } from './command';

/** Commands for finding people by name, email or phone number, and on other social networks. */

const people = record({ user_ids: requestedIDs });
/** Another network's friends. Here a response without the list is a failure. */
const friends = record({ user_ids: ids });

export const getUserIDsForEmailAndPhone = command('get_user_ids_for_email_and_phone', {
  offlineAlert: true,
  fields: (emails: string[], phones: string[]) => ({ emails_array: emails, phone_array: phones }),
  answer: people,
});

export const getFBFriendsOnSonavera = command('get_fb_friends_on_sonavera', {
  offlineAlert: true,
  fields: (token: string) => ({ token }),
  answer: friends,
});

export const getTwitterFriendsOnSonavera = command('get_twitter_friends_on_sonavera', {
  offlineAlert: true,
  fields: (token: string, tokenSecret: string) => ({ token, token_secret: tokenSecret }),
  answer: friends,
});

/** Lets the user's friends on that network find them in this app. */
export const saveSocialIDForPlatform = command('save_social_id_for_platform', {
  fields: (socialID: string, platform: keyof typeof socialPlatforms) => ({
    social_id: socialID,
    social_platform: platform,
  }),
});

// Not used by the app yet.

export const searchUserWithUsernameOrEmail = command('search_user_with_username_or_email', {
  offlineAlert: true,
  fields: (term: string) => ({ search_term: term }),
  answer: people,
});

const ifGiven = (term: string | null | undefined) => (notNull(term) ? { search_term: term } : null);

export const searchPeopleForTagging = command('search_people_for_tagging', {
  fields: ifGiven,
  answer: people,
});

export const checkExistingTaggedUser = command('check_existing_tagged_user', {
  fields: ifGiven,
  answer: people,
});
