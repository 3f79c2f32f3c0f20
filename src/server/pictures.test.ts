import '@/testing/phone';
import { imagePicker } from '@/platform/imagePicker';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { handleAddProfileImage, handleMediaUpload } from './pictures';

jest.mock('@/platform/imagePicker', () => ({ imagePicker: { pick: jest.fn() } }));

const picture = { path: 'file:///picture.jpg', mime: 'image/jpeg' };

withSignedInUser();

test.each([
  ['a picture', () => Promise.resolve(picture), [[picture]]],
  ['a failure', () => Promise.reject(new Error('No camera')), [[null]]],
  ['a cancellation', () => Promise.resolve(null), []],
])('%s from the picker', async (_, pick, calls) => {
  jest.mocked(imagePicker.pick).mockImplementation(pick);
  const callback = jest.fn();
  await handleAddProfileImage(true, callback);
  expect(callback.mock.calls).toEqual(calls);
  expect(imagePicker.pick).toHaveBeenCalledWith({ fromCamera: true, width: 200, height: 200 });
});

const stored = { 'save-user-file': { body: { success: true, user_file: { id: 5 } } } };

test('uploads a picture as a file of its own kind', async () => {
  const received = serve({ [picture.path]: { text: 'pixels' }, ...stored });
  expect(await handleMediaUpload(picture)).toEqual({ id: 5 });

  const { headers, body } = received[1] ?? {};
  expect(headers).toEqual({ Authorization: 'Bearer her-token', Connection: 'close' });
  expect(body).toMatchObject({ file_extension: 'jpeg', folder_name: 'profile_images' });
  const { user_file } = body as { user_file: File };
  expect([user_file.name, user_file.type, await user_file.text()]).toEqual([
    'user_file',
    'image/jpeg',
    'pixels',
  ]);
});

test.each([
  ['no picture', null, true, {}],
  ['a picture of no kind', { path: picture.path }, true, {}],
  ['no connection', picture, false, stored],
  ['an unreadable picture', picture, true, { [picture.path]: 'unreachable', ...stored }],
  [
    'a refusal',
    picture,
    true,
    { 'save-user-file': { body: { success: false, user_file: { id: 5 } } } },
  ],
  [
    'a broken server',
    picture,
    true,
    { 'save-user-file': { ...stored['save-user-file'], status: 500 } },
  ],
] as const)('%s uploads nothing', async (_, image, isOnline, answers) => {
  phone.isOnline = isOnline;
  serve({ [picture.path]: { text: 'pixels' }, ...answers });
  expect(await handleMediaUpload(image)).toBeNull();
});
