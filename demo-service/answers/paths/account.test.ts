/*
 * Tests the account paths over HTTP against one running service, which all tests here share.
 * People, sessions and pictures that a test creates therefore remain for the tests after it. Most
 * requests go to older paths, which take the token in `Authorization` and report a refusal as
 * `success: false`.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startForTests } from '../../testing.ts';
import { known } from '../../world/people.ts';

let service: Awaited<ReturnType<typeof startForTests>>;
// Started once for all tests, so a sign-up such as Nora's can't be repeated in another test with
// the same name.
before(async () => {
  service = await startForTests();
});
after(() => service.close());

const bearer = (token: string) => ({ Authorization: `Bearer ${token}` });

test('signs in and out', async () => {
  const token = await service.signIn('dana');
  // A function, because the same request is sent twice: with a live token, and after the token's
  // deletion.
  const download = () => service.get('downnload-user-data', bearer(token));
  const { user, user_profile } = (await (await download()).json()) as Record<
    string,
    { id: number }
  >;
  assert.equal(user?.id, known.dana);
  assert.equal(user_profile?.id, known.dana);

  const extension = await service.post(
    'extend-access-token',
    { access_token: token },
    bearer(token),
  );
  assert.deepEqual(extension.body, { success: true, extend_time_in_days: 30 });

  // Deleting the session ends the token at once, although it was just extended by 30 days.
  await service.post('delete-access-token', { access_token: token });
  assert.equal((await download()).status, 403);
});

test('refuses wrong passwords and foreign tokens', async () => {
  const wrong = { username: 'dana@sonavera.example', password: 'no' };
  // The trailing slash is on purpose: the path table has "o/token", and the lookup strips the
  // slash.
  assert.equal((await service.post('o/token/', wrong)).body.access_token, undefined);

  const [dana, omar] = [await service.signIn('dana'), await service.signIn('omar')];
  // Signed in as Dana but naming Omar's token: a valid session isn't enough, it has to be the
  // caller's.
  const foreign = await service.post('extend-access-token', { access_token: omar }, bearer(dana));
  assert.equal(foreign.body.success, false);
  // v2 paths read the token from another header.
  assert.equal((await service.get('v2/user/has-rated', bearer(dana))).status, 403);
  // Sam can get a token, but the first path that needs a signed-in caller refuses him. The body
  // has the `detail` form of v2 paths.
  const sam = await service.get('v2/user/has-rated', {
    DjangoAuth: `Bearer ${await service.signIn('sam')}`,
  });
  assert.deepEqual(await sam.json(), { detail: { user_msg: 'Your account is suspended.' } });
});

test('lets a new person sign up once', async () => {
  const person = {
    email: 'nora@sonavera.example',
    password: 'sonavera-demo',
    username: 'nora',
    first_name: 'Nora',
    last_name: 'New',
    user_type: 'listener',
  };
  // The two checks use `success` in opposite ways: here true means free, while in `isNameTaken`
  // true means taken. The assertions before and after the sign-up are mirrored for that reason.
  const isEmailFree = () => service.post('check-user-exists', { username: person.email });
  // Written with a capital, while the sign-up uses "nora", to show that usernames differing just
  // in case count as the same.
  const isNameTaken = () => service.post('check-username-exists', { username: 'Nora' });
  assert.equal((await isEmailFree()).body.success, true);
  assert.equal((await isNameTaken()).body.success, false);

  assert.deepEqual((await service.post('create-new-user', person)).body, { success: true });
  // Signing in proves that the account was stored with a password that works.
  assert.match(await service.signIn('nora'), /^\w{20,}$/);

  assert.equal((await isEmailFree()).body.success, false);
  assert.equal((await isNameTaken()).body.success, true);
  assert.equal((await service.post('create-new-user', person)).body.success, false);
});

test('keeps an uploaded picture, and nothing that isn’t one', async () => {
  const token = await service.signIn('dana');
  // The type and folder vary from call to call, while the file name and extension stay the same,
  // so a refusal can be traced to the one changed value.
  const upload = async (type: string, folder = 'profile_images') => {
    const form = new FormData();
    form.append('file_extension', 'png');
    form.append('folder_name', folder);
    form.append('user_file', new File(['picture'], 'user_file', { type }));
    // No content type is set here, because `fetch` derives it from the form, including the
    // boundary that separates the parts.
    const response = await fetch(`${service.address}/save-user-file`, {
      method: 'POST',
      headers: bearer(token),
      body: form,
    });
    return (await response.json()) as { success: boolean; user_file: { file_url: string } };
  };
  const { user_file } = await upload('image/png');
  // The stored path is relative; the address that serves it puts "sonavera-" in front.
  const served = await service.get(`sonavera-${user_file.file_url}`);
  assert.equal(await served.text(), 'picture');
  assert.equal(served.headers.get('cache-control'), 'no-store');
  assert.equal((await upload('text/html')).success, false);
  // A folder that would climb out of the upload area is refused even with a proper picture.
  assert.equal((await upload('image/png', '../etc')).success, false);
});
