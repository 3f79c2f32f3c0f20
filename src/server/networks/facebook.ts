import * as shape from '@/core/records/shapes';
import { fetchJSON } from '@/core/requests/fetchJSON';
import { withQuery } from '@/core/requests/withQuery';
import { settings } from '@/core/settings';
import { webSignIn } from '@/platform/webSignIn';
import { urlParams } from './urlParams';

/**
 * Resolves to the access token, or to undefined if the user cancels. Rejects if the sign-in fails.
 */
export async function signInToFacebook(): Promise<string | undefined> {
  const { facebookAppID: appID, facebookLink } = settings;
  // Facebook redirects only to this one URL scheme of a registered app.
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
  if (!end) return undefined;
  const params = urlParams(end);
  if (params.error === 'access_denied') return undefined;
  // Anyone can open the redirect URL with a token of their own, so `state` must match.
  if (params.state !== state || params.error) throw new Error('Facebook has signed nobody in');
  return params.access_token;
}

const account = shape.record({ id: shape.text });

/** The Facebook id of the token's user; undefined if the request fails. */
export async function facebookIDOf(token: string): Promise<string | undefined> {
  const response = await fetchJSON(`${settings.facebookGraphLink}me?fields=id`, {
    headers: { Authorization: `Bearer ${token}` },
  }).catch(() => undefined);
  return account(response?.body)?.id;
}
