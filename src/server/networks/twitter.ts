import { twitterClientID, twitterClientSecret } from '@/core/constants/appInfo';
import * as shape from '@/core/records/shapes';
import { fetchJSON } from '@/core/requests/fetchJSON';
import { withQuery } from '@/core/requests/withQuery';
import { settings } from '@/core/settings';
import { webSignIn } from '@/platform/webSignIn';
import { cancelled } from '@/platform/webSignIn/types';
import { fieldsIn } from './fieldsIn';
import { authorizationOf } from './oauth1';

const tokens = shape.record({ oauth_token: shape.text, oauth_token_secret: shape.text });
type Tokens = shape.Read<typeof tokens>;

function ask(method: string, path: string, held?: Tokens, fields?: Record<string, string>) {
  const address = settings.twitterLink + path;
  const Authorization = authorizationOf({
    method,
    address,
    fields: {
      oauth_consumer_key: twitterClientID,
      oauth_nonce: webSignIn.nonce(),
      oauth_timestamp: String(Math.floor(Date.now() / 1000)),
      oauth_version: '1.0',
      ...(held && { oauth_token: held.oauth_token }),
      ...fields,
    },
    clientSecret: twitterClientSecret,
    tokenSecret: held?.oauth_token_secret,
  });
  return fetchJSON(address, { method, headers: { Authorization } });
}

async function askForTokens(path: string, fields: Record<string, string>, held?: Tokens) {
  const { text } = await ask('POST', path, held, fields);
  const given = tokens(Object.fromEntries(new URLSearchParams(text)));
  if (!given?.oauth_token || !given.oauth_token_secret) throw new Error('Twitter gives no tokens');
  return given;
}

/**
 * Resolves to the access tokens, or to undefined if the user cancels. Rejects if the sign-in fails.
 */
export async function signInToTwitter(): Promise<Tokens | undefined> {
  const oauth_callback = webSignIn.returnAddress();
  const requested = askForTokens('oauth/request_token', { oauth_callback });
  const page = requested.then(({ oauth_token }) =>
    withQuery(`${settings.twitterLink}oauth/authorize`, { oauth_token }),
  );

  const end = await webSignIn.open(page, oauth_callback);
  if (end === cancelled) return undefined;
  const { denied, oauth_token, oauth_verifier } = fieldsIn(end);
  if (denied) return undefined;
  const held = await requested;
  // // Anyone can open the redirect URL with a token of their own, so the request token must match.
  if (oauth_token !== held.oauth_token || !oauth_verifier) {
    throw new Error('Twitter has signed nobody in');
  }
  return askForTokens('oauth/access_token', { oauth_verifier }, held);
}

const account = shape.partial({ id_str: shape.text });

/** The Twitter id of the tokens' user. Rejects if Twitter doesn't accept the tokens. */
export async function twitterIDOf(held: Tokens): Promise<string | undefined> {
  const { status, body } = await ask('GET', '1.1/account/verify_credentials.json', held);
  if (status !== 200) throw new Error('Twitter doesn’t take its tokens');
  return account(body)?.id_str;
}
