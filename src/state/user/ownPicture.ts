import { isOnline } from '@/core/device/connection';
import { latestRequest } from '@/core/requests/latestRequest';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch } from '@/core/store';
import { getLoggedInUserId, watchUser } from '@/core/store/session';
import { showFailure } from '@/core/toast';
import type { PickedImage } from '@/platform/imagePicker/types';
import { handleMediaUpload } from '@/server/pictures';
import { changeOwnRecord } from './ownProfile';
import { changeProfileImage } from './UserActionCreators';

/** Updates both of the user's records: the "v2/" profile and the websocket's. */
async function setPicture(
  profile_image: number | null,
  profile_url: string,
): Promise<RequestResult> {
  const userID = getLoggedInUserId();
  const body = { profile_image_url: profile_url.replace('media/', '') };
  const reply = await dispatch(changeProfileImage(body));
  if (reply.ok) changeOwnRecord(userID, { profile_image, profile_url });
  return reply;
}

/** An upload can take a while. A picture that was replaced or removed meanwhile isn't set. */
const startPictureChange = latestRequest();

/** Like `uploadOwnPicture`, reports its own failure. */
export function removeOwnPicture(): Promise<RequestResult> {
  startPictureChange();
  return setPicture(null, 'media/default_profile/default_profile.png');
}

export async function uploadOwnPicture(image: PickedImage): Promise<RequestResult> {
  const isSameUser = watchUser();
  const isLatest = startPictureChange();
  const file = await handleMediaUpload(image);
  if (!isSameUser()) return { ok: false };
  if (!isLatest()) return { ok: true };
  if (file?.file_url) return setPicture(file.id, file.file_url);

  // When offline, the offline alert has already been shown.
  if (await isOnline()) showFailure('Your picture wasn’t saved.');
  return { ok: false };
}
