import { withRowRestored } from '@/core/records/changeRows';
import { change, ownAccount } from '@/core/requests/changes';
import { type RequestResult, succeedIfDone } from '@/core/requests/RequestResult';
import { isMissing } from '@/core/requests/sendServerRequestUtility';
import { dispatch, getState } from '@/core/store';
import { failureReporter } from '@/core/toast/failureReporter';
import { updateRecords } from '@/server/caches/arrivals';
import type { OwnProfileRecord } from '@/server/caches/entityRecords';
import { putSlice } from '@/server/caches/slices';
import * as account from '@/server/commands/account';
import { type ClaimedPodcast, type UserProfile, userProfile } from './records';
import { changeUserProfile, deleteClaimedPodcast, editUserProfile } from './UserActionCreators';

/** The user has two profile records: the "v2/" one in the `user` slice, and the websocket's. */

/**
 * Changes the websocket's record, unless another user has signed in since. Also updates the cached
 * profile, which comments, playlists and rows of people use to show the user.
 */
export function changeOwnRecord(
  userID: number | undefined,
  changes: Partial<OwnProfileRecord>,
): void {
  const own = getState().userProfileData;
  if (!own || own.id !== userID) return;
  putSlice('userProfileData', { ...own, ...changes });
  const { first_name, last_name, username, profile_url, user_bio: short_bio } = changes;
  updateRecords('userProfileDataCache', [
    { id: own.id, first_name, last_name, username, profile_url, short_bio },
  ]);
}

const textKeys = [
  'first_name',
  'last_name',
  'username',
  'user_website',
  'user_bio',
  'email',
  'phone_number',
] as const;

export type ProfileTexts = Record<(typeof textKeys)[number], string>;

/** The server's value for an empty bio, in both requests and responses. */
const noBio = ' ';

/** The profile's text fields as the editor shows them. */
export const textsOf = (profile: Partial<UserProfile>): ProfileTexts => ({
  first_name: profile.first_name ?? '',
  last_name: profile.last_name ?? '',
  username: profile.username ?? '',
  user_website: profile.user_website ?? '',
  user_bio: profile.user_bio === noBio ? '' : (profile.user_bio ?? ''),
  email: profile.email ?? '',
  phone_number: profile.phone_number ?? '',
});

/** Saves the edited text fields, and only those: another device may have changed the others. */
export function saveProfileTexts(edits: Partial<ProfileTexts>): Promise<RequestResult> {
  const { user_bio: typed } = edits;
  const bio = typed === '' ? noBio : typed?.replace(/\s+/g, ' ').trim();
  const value = bio === undefined ? edits : { ...edits, user_bio: bio };
  const { user_website: website, user_bio, ...named } = value;
  const names = textKeys.filter((name) => value[name] !== undefined);
  const { user, userProfileData: own } = getState();
  const stored = { ...own, ...user.userProfileData };

  return change<Partial<ProfileTexts>, RequestResult>({
    thing: ownAccount,
    part: names.join(),
    before: Object.fromEntries(names.map((name) => [name, stored[name]])),
    value,
    show: (texts) => {
      changeOwnRecord(own?.id, texts);
      dispatch(changeUserProfile(texts));
    },
    send: () => dispatch(editUserProfile({ ...named, website, bio: user_bio })),
  });
}

/** Removes a claimed show from the own profile optimistically, and restores it on failure. */
export async function giveUpClaim(podcastID: number): Promise<void> {
  const claims = () => getState().user.userProfileData.claimed_podcasts ?? [];
  const before = claims();
  const reportFailure = failureReporter();
  const isTarget = ({ podcast_id }: ClaimedPodcast) => podcast_id === podcastID;
  const putBack = () => {
    const restored = withRowRestored(claims(), before, isTarget);
    dispatch(changeUserProfile({ claimed_podcasts: restored }));
  };
  const isGivenUp = () =>
    isMissing({ path: 'user/profile', answer: userProfile }, ({ claimed_podcasts }) =>
      claimed_podcasts?.some(isTarget),
    );

  const outcome = await change({
    thing: ownAccount,
    part: `claim ${podcastID}`,
    before: false,
    value: true,
    show: (isRemoved) => (isRemoved ? dispatch(deleteClaimedPodcast(podcastID)) : putBack()),
    send: () => succeedIfDone(() => account.deleteClaimedPodcast.ask(podcastID), isGivenUp),
  });
  if (!outcome.ok) reportFailure();
}
