/*
 * Plays Twitter's side of OAuth 1.0a. A signed request first gets a request token, the consent
 * page passes its verifier back to the app, and a second signed request trades both for an access
 * token, with which the account can be read. Grants in the world carry the state between these
 * steps, and their kind tells the two sorts of token apart. A step whose checks fail gives the
 * shared 401 answer.
 */
import { createHmac } from 'node:crypto';
import type { Grant } from '../world/types.ts';
import { consentPage, isAppRedirect } from './consent.ts';
import { answer, type ExternalRequest, type ExternalRoutes, json } from './external.ts';
import { findGrant, grant } from './grants.ts';

/** The app's OAuth keys, from the same environment variables and defaults as its build. */
const clientID = process.env.EXPO_PUBLIC_TWITTER_CLIENT_ID ?? 'demo0'.repeat(5);
const clientSecret = process.env.EXPO_PUBLIC_TWITTER_CLIENT_SECRET ?? 'demo0'.repeat(10);

const refusal = json({ errors: [{ code: 32, message: 'Could not authenticate you.' }] }, 401);

/**
 * OAuth signs strict percent-encoding, from which form encoding differs in three signs: "a b*~"
 * comes out as "a+b*%7E" and must become "a%20b%2A~". A real plus is already %2B by then, so only
 * spaces are replaced.
 */
const encode = (text: string) =>
  new URLSearchParams({ text })
    .toString()
    .slice('text='.length)
    .replaceAll('+', '%20')
    .replaceAll('*', '%2A')
    .replaceAll('%7E', '~');

/**
 * Reads the quoted oauth_ fields of the Authorization header. URLSearchParams also undoes their
 * percent-encoding, so that they can be compared and encoded afresh.
 */
const oauthFieldsOf = ({ authorization }: ExternalRequest): Record<string, string> =>
  Object.fromEntries(
    [...authorization.matchAll(/(oauth_\w+)="([^"]*)"/g)].flatMap(([, name, value]) => [
      ...new URLSearchParams(`${name}=${value}`),
    ]),
  );

/**
 * Verifies the OAuth signature. Shares no code with the client's signing, so a bug in either shows.
 */
function isSigned(request: ExternalRequest, tokenSecret = ''): boolean {
  // The signature can't cover itself, so it is split off before the remaining fields are signed.
  const { oauth_signature, ...fields } = oauthFieldsOf(request);
  const parameters = new URLSearchParams([...request.query, ...Object.entries(fields)]);
  // Both sides must list the parameters in the same order, or their hashes differ.
  parameters.sort();
  const listed = [...parameters].map(([name, value]) => `${encode(name)}=${encode(value)}`);
  // Before a token exists its secret is empty, yet the key keeps its "&".
  const expected = createHmac('sha1', `${encode(clientSecret)}&${encode(tokenSecret)}`)
    .update(`${request.method}&${encode(request.address)}&${encode(listed.join('&'))}`)
    .digest('base64');
  return fields.oauth_consumer_key === clientID && oauth_signature === expected;
}

/** The grant of the request's token, if the signature is valid. */
function signerOf(request: ExternalRequest, kind: Grant['kind']): Grant | undefined {
  const found = findGrant(request.world, kind, oauthFieldsOf(request).oauth_token);
  return found && isSigned(request, found.secret) ? found : undefined;
}

const tokens = ({ token, secret }: Grant, more = {}) =>
  answer(
    'application/x-www-form-urlencoded',
    `${new URLSearchParams({ oauth_token: token, oauth_token_secret: secret, ...more })}`,
  );

/** The four steps of OAuth 1.0a. */
export const twitter = {
  'POST /twitter/oauth/request_token'(request) {
    const { oauth_callback = '' } = oauthFieldsOf(request);
    if (!isSigned(request) || !isAppRedirect(oauth_callback)) return refusal;
    const requested = grant(request.world, 'twitterRequest', oauth_callback);
    return tokens(requested, { oauth_callback_confirmed: 'true' });
  },

  'GET /twitter/oauth/authorize'({ world, query }) {
    const requested = findGrant(world, 'twitterRequest', query.get('oauth_token'));
    if (!requested) return refusal;
    const { returnAddress, token, verifier } = requested;
    return consentPage(
      'Twitter',
      `${returnAddress}?oauth_token=${token}&oauth_verifier=${verifier}`,
      `${returnAddress}?denied=${token}`,
    );
  },

  'POST /twitter/oauth/access_token'(request) {
    const requested = signerOf(request, 'twitterRequest');
    if (!requested || requested.verifier !== oauthFieldsOf(request).oauth_verifier) return refusal;
    // A request token can be traded once: a repeated request finds no grant and is refused.
    request.world.grants.delete(requested.token);
    return tokens(grant(request.world, 'twitter'));
  },

  'GET /twitter/1.1/account/verify_credentials.json': (request) =>
    signerOf(request, 'twitter') ? json({ id_str: '2240000000000000001' }) : refusal,
} as const satisfies ExternalRoutes;
