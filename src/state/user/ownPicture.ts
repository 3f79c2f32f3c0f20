import { isOnline } from '@/core/device/connection';
import type { DeferredAction } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { showFailure } from '@/core/toast';
import type { PickedImage } from '@/platform/imagePicker/types';
import { handleMediaUpload } from '@/server/pictures';
import type { StoredFile } from '@/server/rest/uploadFile';
import { changeOwnRecord } from './ownProfile';
import { changeProfileImage } from './UserActionCreators';

/** Gives whether the server has taken it; when not, the user has been told. */
type Change = DeferredAction<Promise<boolean>>;

/** Both records of the user get it: the one of "v2/" and the one of the websocket. */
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

    // That the device is offline is said already.
    if (await isOnline()) showFailure('Your picture wasn’t saved.');
    return false;
  };
