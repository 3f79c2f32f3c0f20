import { PROFILE_IMAGE_DELETE } from '@/core/constants/server';
import { notNull } from '@/core/records/emptiness';
import { getField } from '@/core/records/getField';
import { flag, list, orElse, partial, type Read, record } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { withFields } from '../caches/arrivals';
import { changeRecord } from '../caches/entityCaches';
import type { OwnProfileRecord, PodcastRecord } from '../caches/entityRecords';
import { ownProfileRecord, podcastRecord } from '../caches/entityRecords';
import { putSlice } from '../caches/slices';
import { checkWebSocketConnected } from '../socket/connection';
import { command } from './command';

/** Commands for the signed-in user's account: profile, password, username and hosted shows. */

const updateOwnProfile = (profile: OwnProfileRecord) => putSlice('userProfileData', profile);

export const getUserProfileInfo = command('get_user_profile_info', {
  fields: (userID: number | undefined) => ({ user_id: userID }),
  answer: record({ user_profile: ownProfileRecord }),
  onAnswer: ({ user_profile: profile }) => {
    const own = getState().userProfileData;
    if (profile.id === own?.id) updateOwnProfile(withFields(own, profile));
  },
});

type ProfileChanges = Partial<Omit<OwnProfileRecord, 'id'>>;

/** Prefixes the phone number with the country code when both are given. */
const withCountryCode = (changes: ProfileChanges): ProfileChanges =>
  changes.country_code && changes.phone_number
    ? { ...changes, phone_number: changes.country_code + changes.phone_number }
    : changes;

export const updateUserProfile = command('update_user_profile', {
  offlineAlert: true,
  fields: (changes: ProfileChanges) => ({ data: withCountryCode(changes) }),
  optimisticUpdate: (changes) => {
    const { userProfileData: own, basicUserData: account } = getState();
    if (!own) return undefined;

    const shown = { ...withCountryCode(changes) };
    if (shown.profile_image === PROFILE_IMAGE_DELETE) shown.profile_image = null;
    updateOwnProfile({ ...own, ...shown });
    if (account && changes.email) {
      putSlice('basicUserData', { ...account, username: changes.email });
    }
    return () => {
      const before = Object.keys(shown).map((name) => [name, getField(own, name)]);
      const current = getState().userProfileData;
      if (current?.id !== own.id) return;
      updateOwnProfile({ ...current, ...Object.fromEntries(before) });
      if (changes.email) putSlice('basicUserData', account);
      // The restored values may come from an earlier change that failed too, so refetch the
      // profile. While disconnected, the next join does that.
      if (checkWebSocketConnected()) getUserProfileInfo(own.id);
    };
  },
});

export const changeUserPassword = command('change_user_password', {
  offlineAlert: true,
  fields: (oldPassword: string, newPassword?: string) => ({
    data: { old_password: oldPassword || undefined, new_password: newPassword || undefined },
  }),
  answer: record({ change_password_response: orElse(flag, false) }),
});

/** Stores the shows that the user hosts or has claimed, in the own profile and its cached copy. */
export function updateHostingPodcasts(shows: PodcastRecord[] | null | undefined): void {
  const own = getState().userProfileData;
  if (!notNull(shows) || !own) return;
  const hosted = { claiming_podcasts: shows, hosting_podcasts: shows };
  updateOwnProfile({ ...own, ...hosted });
  changeRecord('userProfileDataCache', own.id, hosted);
}

const hostedShows = partial({ claiming_podcasts: list(podcastRecord) });

/** Options for the commands whose response lists the hosted shows. */
const storesHostedShows = {
  answer: hostedShows,
  onAnswer: ({ claiming_podcasts }: Read<typeof hostedShows>) =>
    updateHostingPodcasts(claiming_podcasts),
};

export const getHostingPodcastsList = command('get_hosting_podcasts_list', storesHostedShows);

export const claimPodcastWithoutVerification = command('claim_podcast_without_verification', {
  offlineAlert: true,
  fields: (itunesID: number | string, podcastID: number | null) => ({
    itunes_id: itunesID,
    podcast_id: podcastID,
  }),
  ...storesHostedShows,
});

export const deleteClaimedPodcast = command('delete_claimed_podcast', {
  offlineAlert: true,
  fields: (podcastID: number) => ({ podcast_id: podcastID }),
  ...storesHostedShows,
});

// Not used by the app yet.

const byUsername = (username: string) => ({ username });

export const checkUsernameUnique = command('check_username_unique', {
  offlineAlert: true,
  fields: byUsername,
});

export const checkUsernameValid = command('check_username_valid', {
  offlineAlert: true,
  fields: byUsername,
});

export const deleteLoggedInUserAccount = command('delete_logged_in_user_account', {
  offlineAlert: true,
});

export const getPodcastVerifyEmail = command('get_podcast_verify_email', {
  fields: (itunesID: number | string) => ({ itunes_id: itunesID }),
});

export const sendVerifyPodcastEmail = command('send_verify_podcast_email', {
  offlineAlert: true,
  fields: (itunesID: number | string, podcastID: number | null, skipEmail: boolean) => ({
    itunes_id: itunesID,
    podcast_id: podcastID,
    skip_email: skipEmail,
  }),
  ...storesHostedShows,
});
