import '@/testing/phone';
import { getState } from '@/core/store';
import { showFailure } from '@/core/toast';
import { serve } from '@/testing/service';
import { putSlices, resetStore, signIn } from '@/testing/store';
import { removeOwnPicture, uploadOwnPicture } from './ownPicture';

jest.mock('@/core/toast');

const picture = { path: 'file:///picture.jpg', mime: 'image/jpeg' };
const sound = {
  [picture.path]: { text: 'pixels' },
  'save-user-file': { body: { success: true, user_file: { id: 5, file_url: 'media/new.jpg' } } },
  'v2/user/edit': { body: {} },
};

beforeEach(() => {
  jest.mocked(showFailure).mockClear();
  resetStore();
  signIn();
  putSlices({ user: { ...getState().user, userProfileData: { user_image: 'old.jpg' } } });
});

test('a new picture and its removal reach the server and both records', async () => {
  const received = serve(sound);
  expect(await uploadOwnPicture(picture)).toMatchObject({ ok: true });
  expect(received.at(-1)?.body).toBe('{"profile_image_url":"new.jpg"}');
  expect(getState().user.userProfileData.user_image).toMatch(/\/new\.jpg$/);
  expect(getState().userProfileData).toEqual({
    id: 7,
    profile_image: 5,
    profile_url: 'media/new.jpg',
  });

  await removeOwnPicture();
  expect(received.at(-1)?.body).toBe('{"profile_image_url":"default_profile/default_profile.png"}');
  expect(getState().userProfileData).toEqual({
    id: 7,
    profile_image: null,
    profile_url: 'media/default_profile/default_profile.png',
  });
});

test.each(['save-user-file', 'v2/user/edit'])(
  'a refusal of %s is said, and changes nothing',
  async (path) => {
    serve({ ...sound, [path]: { status: 400, body: { detail: { user_msg: 'No' } } } });
    expect(await uploadOwnPicture(picture)).toMatchObject({ ok: false });
    expect(showFailure).toHaveBeenCalledTimes(1);
    expect(getState().userProfileData).toEqual({ id: 7 });
    expect(getState().user.userProfileData.user_image).toBe('old.jpg');
  },
);
