import { checkInternetIsConected } from '@/core/device/connection';
import { getField } from '@/core/records';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { apiCallFailedError, isSuccess, sendForm } from './sendForm';

/** The server's record of a file it keeps. */
export interface StoredFile {
  id: number;
  /** Where it lies, as records have it. */
  file_url?: string;
}

/** A picture of the device as a form takes it, on the phone as in the browser. */
export async function readPicture(uri: string, mimeType: string): Promise<Blob> {
  const file = await fetch(uri);
  if (!file.ok) throw new Error('the picture can’t be read');
  const picture = await file.blob();
  // Not every system says what kind of file it has read.
  return picture.slice(0, picture.size, mimeType);
}

/** Uploads a picture; the callback gets the server's record of it, or an empty one. */
export async function uploadFile(
  uri: string,
  mimeType: string,
  folderName: string,
  callback: (file: Partial<StoredFile>) => void,
): Promise<void> {
  callback((await upload(uri, mimeType, folderName)) ?? {});
}

async function upload(
  uri: string,
  mimeType: string,
  folderName: string,
): Promise<StoredFile | null> {
  if (!(await checkInternetIsConected(true))) return null;
  const token = getLoggedInUserAccessToken();
  if (!token) return null;

  const picture = await readPicture(uri, mimeType).catch(apiCallFailedError);
  if (!picture) return null;
  const answer = await sendForm({
    path: 'save-user-file',
    fields: {
      file_extension: mimeType.replace('image/', ''),
      folder_name: folderName,
      user_file: picture,
    },
    token,
  });
  if (!answer || !isSuccess(answer) || getField(answer.body, 'success') !== true) return null;
  return getField<StoredFile | null>(answer.body, 'user_file', null);
}
