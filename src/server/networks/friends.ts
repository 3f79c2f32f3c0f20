import { socialPlatforms } from '@/core/constants/sharing';
import { showDefaultError } from '@/core/dialogs/alerts';
import { watchUser } from '@/core/store/session';
import { failureReporter } from '@/core/toast/failureReporter';
import type { Outcome } from '../commands/command';
import {
  getFBFriendsOnSonavera,
  getTwitterFriendsOnSonavera,
  saveSocialIDForPlatform,
} from '../commands/friendFinding';
import { facebookIDOf, signInToFacebook } from './facebook';
import { signInToTwitter, twitterIDOf } from './twitter';

/**
 * Finds the user's friends from another social network who use the app. A search resolves to their
 * ids, or to undefined if it was cancelled or failed; a failure shows an error. The network's
 * tokens are never stored.
 */

type Found = Promise<number[] | undefined>;

/** Awaits a step, shows an error if it rejects, and drops its result if the user has signed out. */
async function stepOf<Result>(step: Promise<Result>): Promise<Result | undefined> {
  const isSameUser = watchUser();
  const result = await step.catch(() => void showDefaultError());
  return isSameUser() ? result : undefined;
}

async function friendsIn(ask: () => Promise<Outcome<{ user_ids: number[] }>>): Found {
  const reportFailure = failureReporter();
  const outcome = await ask();
  if (!outcome.ok) reportFailure();
  return outcome.ok ? outcome.body.user_ids : undefined;
}

export async function getFollowersOnFacebook(): Found {
  const token = await stepOf(signInToFacebook());
  if (!token) return undefined;
  const id = await stepOf(facebookIDOf(token));
  if (id) saveSocialIDForPlatform(id, socialPlatforms.facebook);
  return friendsIn(() => getFBFriendsOnSonavera.ask(token));
}

export async function getFollowersOnTwitter(): Found {
  const tokens = await stepOf(signInToTwitter());
  if (!tokens) return undefined;
  const { oauth_token, oauth_token_secret } = tokens;
  const friends = friendsIn(() => getTwitterFriendsOnSonavera.ask(oauth_token, oauth_token_secret));
  // Not awaited: the friends list doesn't depend on it.
  stepOf(twitterIDOf(tokens)).then((id) => {
    if (id) saveSocialIDForPlatform(id, socialPlatforms.twitter);
  });
  return friends;
}
