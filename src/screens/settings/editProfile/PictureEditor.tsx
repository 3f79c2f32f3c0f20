/*
 * Draws the profile picture inside one button and sends a change to it. A press opens the chooser,
 * which calls back with an image to upload or with a request for removal. Both paths first call
 * `reset` on the shared sending state and later report through `onRemoved`. Uploads run through
 * `send`, whose `isSending` puts a spinner over the picture.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import type { PickedImage } from '@/platform/imagePicker/types';
import * as AppManager from '@/services/AppManager';
import { removeOwnPicture, uploadOwnPicture } from '@/state/user/ownPicture';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useSending } from '@/ui_kit/buttons/useSending';
import { badge } from '@/ui_kit/CommonStyles';
import { choosePicture } from '@/ui_kit/images/choosePicture';
import { images } from '@/ui_kit/images/images';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';

interface Props {
  path: string | undefined;
  /** Called with true after the picture is removed, and with false after a new one is uploaded. */
  onRemoved: (isRemoved: boolean) => void;
}

/**
 * Sizes both the picture and, through `badge`, the veil behind the spinner, so the two must keep
 * sharing it.
 */
const size = CorValues.fullSizeProfilePic;
/**
 * Serves as the source when `path` is undefined or empty, and as the fallback when there is a
 * path.
 */
const noPicture = images['final-images/default-profile-image.png'];

/** The user's profile picture. A change is sent immediately, without waiting for "Save". */
export function PictureEditor({ path, onRemoved }: Props) {
  const { isSending: isUploading, send, reset } = useSending();

  // A picture that is still being uploaded can be replaced or removed.
  const onRemove = async () => {
    // The removal is awaited outside `send`, so `isUploading` doesn't track it.
    reset();
    const { ok } = await removeOwnPicture();
    // A failed removal leaves `onRemoved` uncalled.
    if (ok) onRemoved(true);
  };
  const onPicked = (image: PickedImage) => {
    reset();
    send(() => uploadOwnPicture(image), { onSent: () => onRemoved(false) });
  };
  const openMenu = () => choosePicture({ onPicked, onRemove, cameraText: 'Snap a selfie' });

  return (
    <PressArea
      aria-busy={isUploading}
      aria-label="Change picture"
      onPress={openMenu}
      style={styles.area}
    >
      <View style={styles.picture}>
        <ProfilePicture
          editMe
          size={size}
          source={path ? AppManager.getImageURI(path) : noPicture}
          fallback={path ? noPicture : undefined}
        />
        {isUploading && <ActivityIndicator color={colours.darkGrey} style={styles.veil} />}
      </View>
    </PressArea>
  );
}

/**
 * `pointerEvents: 'none'` leaves touches to the surrounding `PressArea`. The veil is positioned
 * absolutely, so the spinner doesn't shift the layout.
 */
const styles = StyleSheet.create({
  area: { alignItems: 'center', paddingVertical: CorValues.onBoardingPadding },
  picture: { pointerEvents: 'none' },
  veil: { ...badge(size), backgroundColor: `${colours.white}B3`, position: 'absolute' },
});
