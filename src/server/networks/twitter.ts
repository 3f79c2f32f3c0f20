import { twitterClientID, twitterClientSecret } from '@/core/constants/appInfo';
import * as shape from '@/core/records/shapes';
import { fetchJSON } from '@/core/requests/fetchJSON';
import { withQuery } from '@/core/requests/withQuery';
import { settings } from '@/core/settings';
import { webSignIn } from '@/platform/webSignIn';
import { authorizationOf } from './oauth1';
import { urlParams } from './urlParams';

const tokens = shape.record({ oauth_token: shape.text, oauth_token_secret: shape.text });
type Tokens = shape.Read<typeof tokens>;

function sendSigned(
  method: string,
  path: string,
  credentials?: Tokens,
  fields?: Record<string, string>,
) {
  const url = settings.twitterLink + path;
  const Authorization = authorizationOf({
    method,
    url,
    fields: {
      oauth_consumer_key: twitterClientID,
      oauth_nonce: webSignIn.nonce(),
      oauth_timestamp: String(Math.floor(Date.now() / 1000)),
      oauth_version: '1.0',
      ...(credentials && { oauth_token: credentials.oauth_token }),
      ...fields,
    },
    clientSecret: twitterClientSecret,
    tokenSecret: credentials?.oauth_token_secret,
  });
  return fetchJSON(url, { method, headers: { Authorization } });
}

async function requestTokens(path: string, fields: Record<string, string>, credentials?: Tokens) {
  const { text } = await sendSigned('POST', path, credentials, fields);
  const given = tokens(Object.fromEntries(new URLSearchParams(text)));
  if (!given?.oauth_token || !given.oauth_token_secret) throw new Error('Twitter gives no tokens');
  return given;
}

/**
 * Resolves to the access tokens, or to undefined if the user cancels. Rejects if the sign-in fails.
 */
export async function signInToTwitter(): Promise<Tokens | undefined> {
  const oauth_callback = webSignIn.returnAddress();
  const requested = requestTokens('oauth/request_token', { oauth_callback });
  const page = requested.then(({ oauth_token }) =>
    withQuery(`${settings.twitterLink}oauth/authorize`, { oauth_token }),
  );

  const end = await webSignIn.open(page, oauth_callback);
  if (!end) return undefined;
  const { denied, oauth_token, oauth_verifier } = urlParams(end);
  if (denied) return undefined;
  const credentials = await requested;
  // Anyone can open the redirect URL with a token of their own, so the request token must match.
  if (oauth_token !== credentials.oauth_token || !oauth_verifier) {
    throw new Error('Twitter has signed nobody in');
  }
  return requestTokens('oauth/access_token', { oauth_verifier }, credentials);
}

const account = shape.partial({ id_str: shape.text });

/** The Twitter id of the tokens' user. Rejects if Twitter doesn't accept the tokens. */
export async function twitterIDOf(credentials: Tokens): Promise<string | undefined> {
  const { status, body } = await sendSigned(
    'GET',
    '1.1/account/verify_credentials.json',
    credentials,
  );
  if (status !== 200) throw new Error('Twitter doesn’t take its tokens');
  return account(body)?.id_str;
}
