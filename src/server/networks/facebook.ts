import * as shape from '@/core/records/shapes';
import { fetchJSON } from '@/core/requests/fetchJSON';
import { withQuery } from '@/core/requests/withQuery';
import { settings } from '@/core/settings';
import { webSignIn } from '@/platform/webSignIn';
import { cancelled } from '@/platform/webSignIn/types';
import { fieldsIn } from './fieldsIn';

/** Gives the access token, or nothing when the user cancels. Rejects when the sign-in fails. */
export async function signInToFacebook(): Promise<string | undefined> {
  const { facebookAppID: appID, facebookLink } = settings;
  // Of all schemes, Facebook leads back only to this one of an app that it knows.
  const redirect_uri = webSignIn.returnAddress(appID ? `fb${appID}` : undefined);
  const state = webSignIn.nonce();
  const dialog = withQuery(`${facebookLink}dialog/oauth`, {
    client_id: appID || 'demo',
    redirect_uri,
    response_type: 'token',
    scope: 'user_friends',
    state,
  });

  const end = await webSignIn.open(dialog, redirect_uri);
  if (end === cancelled) return undefined;
  const answer = fieldsIn(end);
  if (answer.error === 'access_denied') return undefined;
  // Anybody can open the return address, with a token of their own.
  if (answer.state !== state || answer.error) throw new Error('Facebook has signed nobody in');
  return answer.access_token;
}

const account = shape.record({ id: shape.text });

/** Who that is there, if Facebook says. */
export async function facebookIDOf(token: string): Promise<string | undefined> {
  const answer = await fetchJSON(`${settings.facebookGraphLink}me?fields=id`, {
    headers: { Authorization: `Bearer ${token}` },
  }).catch(() => undefined);
  return account(answer?.body)?.id;
}
