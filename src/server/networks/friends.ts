import { socialPlatforms } from '@/core/constants/sharing';
import { showDefaultError } from '@/core/dialogs/alerts';
import { unchanged } from '@/core/requests/unchanged';
import { getLoggedInUserId } from '@/core/store/session';
import { failureReporter } from '@/core/toast/failureReporter';
import {
  getFBFriendsOnSonavera,
  getTwitterFriendsOnSonavera,
  saveSocialIDForPlatform,
} from '../commands/friendFinding';
import type { Outcome } from '../commands/operation';
import { facebookIDOf, signInToFacebook } from './facebook';
import { signInToTwitter, twitterIDOf } from './twitter';

/**
 * Finding the friends of another network who are here. A search gives their ids; nothing when it was
 * cancelled or has failed, which the user is told. Its tokens are kept nowhere: they end with it.
 */

type Found = Promise<number[] | undefined>;

/** What was meant for somebody who has signed out meanwhile is dropped. */
async function stepOf<Result>(step: Promise<Result>): Promise<Result | undefined> {
  const isSameUser = unchanged(getLoggedInUserId);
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
  // The friends needn't wait for this.
  stepOf(twitterIDOf(tokens)).then((id) => {
    if (id) saveSocialIDForPlatform(id, socialPlatforms.twitter);
  });
  return friends;
}
