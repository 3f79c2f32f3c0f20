import { profileImageSize } from '@/core/constants/lists';
import { checkInternetIsConected } from '@/core/device/connection';
import { number, type Read, record, text } from '@/core/records/shapes';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { imagePicker } from '@/platform/imagePicker';
import type { PickedImage } from '@/platform/imagePicker/types';
import { success } from './commands/answers';
import { apiCallFailedError, isSuccess, sendForm } from './rest/sendForm';

/**
 * Lets the user take or choose a profile picture. The callback gets null on failure, and isn't
 * called if the user cancels.
 */
export async function handleAddProfileImage(
  fromCamera: boolean,
  callback: (image: PickedImage | null) => void,
): Promise<void> {
  const size = { width: profileImageSize, height: profileImageSize };
  const picked = await imagePicker.pick({ fromCamera, ...size }).catch(() => 'failed' as const);
  if (picked) callback(picked === 'failed' ? null : picked);
}

/** The server's record of an uploaded file. `file_url` has the form that other records use. */
const storedFile = record({ id: number }, { file_url: text });
type StoredFile = Read<typeof storedFile>;

const uploaded = record({ success, user_file: storedFile });

/** Reads a local image into a Blob for a form upload. Works on native and on the web. */
export async function readPicture(uri: string, mimeType: string): Promise<Blob> {
  const file = await fetch(uri);
  if (!file.ok) throw new Error('the picture can’t be read');
  const picture = await file.blob();
  // Sets the MIME type, which not every platform fills in.
  return picture.slice(0, picture.size, mimeType);
}

/** Uploads an image, and resolves to the server's record of it or to null. */
export async function uploadFile(
  uri: string,
  mimeType: string,
  folderName: string,
): Promise<StoredFile | null> {
  if (!(await checkInternetIsConected(true))) return null;
  const token = getLoggedInUserAccessToken();
  if (!token) return null;

  const picture = await readPicture(uri, mimeType).catch(apiCallFailedError);
  if (!picture) return null;
  const response = await sendForm({
    path: 'save-user-file',
    fields: {
      file_extension: mimeType.replace('image/', ''),
      folder_name: folderName,
      user_file: picture,
    },
    token,
  });
  if (!response || !isSuccess(response)) return null;
  return uploaded(response.body)?.user_file ?? null;
}

/** Uploads a profile picture. Resolves to null if there is no image or the upload fails. */
export const handleMediaUpload = async (image: Partial<PickedImage> | null | undefined) =>
  image?.path && image.mime ? uploadFile(image.path, image.mime, 'profile_images') : null;
