import { isOnline } from '@/core/device/connection';
import type { DeferredAction } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { showFailure } from '@/core/toast';
import type { PickedImage } from '@/platform/imagePicker/types';
import { handleMediaUpload } from '@/server/pictures';
import type { StoredFile } from '@/server/rest/uploadFile';
import { changeOwnRecord } from './ownProfile';
import { changeProfileImage } from './UserActionCreators';

/** Resolves to whether the server accepted the change. A failure has already been reported. */
type Change = DeferredAction<Promise<boolean>>;

/** Updates both of the user's records: the "v2/" profile and the websocket's. */
const setPicture =
  (profile_image: number | null, profile_url: string): Change =>
  async (dispatch) => {
    const userID = getLoggedInUserId();
    const body = { profile_image_url: profile_url.replace('media/', '') };
    const reply = await dispatch(changeProfileImage(body));
    if (reply.ok) dispatch(changeOwnRecord(userID, { profile_image, profile_url }));
    return reply.ok;
  };

export const removeOwnPicture = () => setPicture(null, 'media/default_profile/default_profile.png');

export const uploadOwnPicture =
  (image: PickedImage): Change =>
  async (dispatch) => {
    const userID = getLoggedInUserId();
    const { id, file_url } = await new Promise<Partial<StoredFile>>((resolve) =>
      handleMediaUpload(image, resolve),
    );
    if (userID !== getLoggedInUserId()) return false;
    if (id && file_url) return dispatch(setPicture(id, file_url));

    // // When offline, the offline alert has already been shown.
    if (await isOnline()) showFailure('Your picture wasn’t saved.');
    return false;
  };
