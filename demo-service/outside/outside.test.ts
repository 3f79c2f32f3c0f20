/*
 * Calls the simulated networks through one service that both tests share, checking that only
 * issued tokens find friends and that a foreign redirect and a wrong signature are refused.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { startForTests } from '../testing.ts';

const service = await startForTests();
after(service.close);

const dialog = (redirect_uri: string) =>
  service.get(
    `facebook/dialog/oauth?${new URLSearchParams({ client_id: '1', response_type: 'token', redirect_uri })}`,
  );

test('finds friends only with a token that their network has given', async () => {
  const dana = await service.connect('dana');
  const page = await (await dialog('sonavera://authorize')).text();
  // The token is read from the "Allow" link; the match ends at the escaped ampersand that follows
  // it.
  const token = page.match(/access_token=([\w-]+)/)?.[1];
  const finds = async (command: string, fields: Record<string, unknown>) =>
    'user_ids' in (await dana.ask(command, fields));

  assert.equal(await finds('get_fb_friends_on_sonavera', { token }), true);
  assert.equal(await finds('get_fb_friends_on_sonavera', { token: 'made-up' }), false);
  // The same token has just worked for Facebook, so this shows that it is of no use for Twitter.
  assert.equal(await finds('get_twitter_friends_on_sonavera', { token, token_secret: '' }), false);
});

test('leads back to the app alone, and takes no wrong signature', async () => {
  assert.equal((await dialog('https://elsewhere.example/authorize.html')).status, 400);
  const fields = `oauth_consumer_key="${'demo0'.repeat(5)}", oauth_callback="sonavera://authorize"`;
  // The default key and an allowed callback leave the signature as the only thing wrong, unless
  // the environment sets another key.
  const Authorization = `OAuth ${fields}, oauth_signature="AAAA"`;
  const { status } = await service.post('twitter/oauth/request_token', {}, { Authorization });
  assert.equal(status, 401);
});
