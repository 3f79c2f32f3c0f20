import '@/testing/phone';
import { waitFor } from '@testing-library/react-native';
import { settings } from '@/core/settings';
import type { WebSignIn } from '@/platform/webSignIn/types';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { resetStore } from '@/testing/store';
import { getFollowersOnFacebook, getFollowersOnTwitter } from './friends';

const mockPage: { leadsTo: string | null } = { leadsTo: null };

jest.mock('@/platform/webSignIn', (): { webSignIn: WebSignIn } => ({
  webSignIn: {
    returnAddress: () => 'sonavera://authorize',
    open: async (address) => ((await address) ? mockPage.leadsTo : null),
    nonce: () => 'ours',
  },
}));

const oops = expect.stringContaining('Oops');
const back = 'sonavera://authorize';

/** Twitter's verification always fails here. */
async function signIn(leadsTo: string | null, accessTokens = 'oauth_token=T&oauth_token_secret=S') {
  resetPhone();
  resetStore();
  mockPage.leadsTo = leadsTo;
  const socket = await joinNetwork();
  serve({
    [`${settings.facebookGraphLink}me`]: { body: { id: '55' } },
    [`${settings.twitterLink}oauth/request_token`]: { text: 'oauth_token=R&oauth_token_secret=s' },
    [`${settings.twitterLink}oauth/access_token`]: { text: accessTokens },
  });
  return socket;
}

const [facebook, twitter] = [getFollowersOnFacebook, getFollowersOnTwitter];

test.each([
  ['a closed window', facebook, null, []],
  ['no token', facebook, `${back}#state=ours`, []],
  ['somebody else’s state', facebook, `${back}#access_token=T&state=theirs`, [oops]],
  ['an error', facebook, `${back}?error=server_error&state=ours`, [oops]],
  ['a no', twitter, `${back}?denied=R`, []],
  ['somebody else’s token', twitter, `${back}?oauth_token=X&oauth_verifier=V`, [oops]],
  ['half of the tokens', twitter, `${back}?oauth_token=R&oauth_verifier=V`, [oops]],
])('a sign-in that ends in %s sends nothing', async (name, search, leadsTo, alerts) => {
  const socket = await signIn(leadsTo, name.startsWith('half') ? 'oauth_token=T' : undefined);
  expect(await search()).toBeUndefined();
  expect(phone.alerts).toEqual(alerts);
  expect(socket.sent).toEqual([]);
});

test('who the user is on Facebook is saved before the friends are asked for', async () => {
  const socket = await signIn(`${back}/#access_token=T&state=ours`);
  const found = facebook();
  await waitFor(() => expect(socket.sent).toHaveLength(2));
  expect(socket.sent).toMatchObject([
    { command: 'save_social_id_for_platform', social_id: '55', social_platform: 'facebook' },
    { command: 'get_fb_friends_on_sonavera', token: 'T' },
  ]);
  socket.answer('get_fb_friends_on_sonavera', { user_ids: [] });
  expect(await found).toEqual([]);
});

test('Twitter’s friends come also when the verification fails', async () => {
  const socket = await signIn(`${back}?oauth_token=R&oauth_verifier=V`);
  const found = twitter();
  await waitFor(() => expect(phone.alerts).toEqual([oops]));
  expect(socket.sent).toMatchObject([{ token: 'T', token_secret: 'S' }]);
  socket.answer('get_twitter_friends_on_sonavera', { user_ids: [20, 21] });
  expect(await found).toEqual([20, 21]);
});
