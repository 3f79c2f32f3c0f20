/*
 * Plays Facebook's token login. The dialog checks the app's request and issues a grant, whose
 * token the consent page hands back through its "Allow" link. The other route then accepts that
 * token as a bearer, looked up among the same world's grants.
 */
import { consentPage, isAppRedirect } from './consent.ts';
import { type ExternalRoutes, json } from './external.ts';
import { findGrant, grant } from './grants.ts';

const error = (message: string) => json({ error: { type: 'OAuthException', message } }, 400);

export const facebook = {
  'GET /facebook/dialog/oauth'({ world, query }) {
    const back = query.get('redirect_uri') ?? '';
    if (!query.get('client_id') || !isAppRedirect(back)) return error('We don’t know this app.');
    if (query.get('response_type') !== 'token') return error('Only tokens are given here.');
    const state = query.get('state') ?? '';
    const access_token = grant(world, 'facebook').token;
    // A token returns in the fragment, which browsers don't send to servers; a cancelled login
    // returns in the query.
    return consentPage(
      'Facebook',
      `${back}#${new URLSearchParams({ access_token, state })}`,
      `${back}?${new URLSearchParams({ error: 'access_denied', state })}`,
    );
  },

  'GET /facebook/me': ({ world, authorization }) =>
    findGrant(world, 'facebook', authorization.replace(/^Bearer /, ''))
      ? json({ id: '10150000000000001' })
      : error('This token isn’t ours.'),
} as const satisfies ExternalRoutes;
