import { profileImageSize } from '@/core/constants/lists';
import { imagePicker } from '@/platform/imagePicker';
import type { PickedImage } from '@/platform/imagePicker/types';
import { uploadFile } from './rest/uploadFile';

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

/** Uploads a profile picture. Resolves to null if there is no image or the upload fails. */
export const handleMediaUpload = async (image: Partial<PickedImage> | null | undefined) =>
  image?.path && image.mime ? uploadFile(image.path, image.mime, 'profile_images') : null;
