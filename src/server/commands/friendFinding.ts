import type { socialPlatforms } from '@/core/constants/sharing';
import { notNull } from '@/core/records';
import { command } from './command';

/** Finding people by name, by address and on other networks. */

export const searchUserWithUsernameOrEmail = command('search_user_with_username_or_email', {
  offlineAlert: true,
  fields: (term: string) => ({ search_term: term }),
});

const ifGiven = (term: string | null | undefined) => (notNull(term) ? { search_term: term } : null);

export const searchPeopleForTagging = command('search_people_for_tagging', { fields: ifGiven });

export const checkExistingTaggedUser = command('check_existing_tagged_user', { fields: ifGiven });

export const getUserIDsForEmailAndPhone = command('get_user_ids_for_email_and_phone', {
  offlineAlert: true,
  fields: (emails: string[], phones: string[]) => ({ emails_array: emails, phone_array: phones }),
});

export const getFBFriendsOnSonavera = command('get_fb_friends_on_sonavera', {
  offlineAlert: true,
  fields: (token: string) => ({ token }),
});

export const getTwitterFriendsOnSonavera = command('get_twitter_friends_on_sonavera', {
  offlineAlert: true,
  fields: (token: string, tokenSecret: string) => ({ token, token_secret: tokenSecret }),
});

/** Lets friends of that network find the user here. */
export const saveSocialIDForPlatform = command('save_social_id_for_platform', {
  fields: (socialID: string, platform: keyof typeof socialPlatforms) => ({
    social_id: socialID,
    social_platform: platform,
  }),
});
