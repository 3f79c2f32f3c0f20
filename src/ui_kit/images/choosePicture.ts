import { appName } from '@/core/constants/appInfo';
import { cogModalTypes, removeModal, showModal } from '@/core/dialogs/ModalHost';
import type { PickedImage } from '@/platform/imagePicker/types';
import { handleAddProfileImage } from '@/server/pictures';

interface Choices {
  /** Called with the picture, cropped square. */
  onPicked: (image: PickedImage) => void;
  /** If set, the menu offers to remove the picture. */
  onRemove?: () => void;
  cameraText?: string;
}

/** Milliseconds to wait for the system's picker and the menu to close. */
const noticeDelay = 1000;

/** Opens the menu for a new picture of a person or a group. */
export function choosePicture({ onPicked, onRemove, cameraText = 'Snap a Photo' }: Choices): void {
  const pick = (fromCamera: boolean) => () =>
    handleAddProfileImage(fromCamera, (image) => (image ? onPicked(image) : showNoAccessNotice()));

  showModal(cogModalTypes.cogMenu, {
    menu: [
      ...(onRemove ? [{ text: 'Remove existing picture', action: onRemove }] : []),
      { text: cameraText, action: pick(true) },
      { text: 'Choose from camera roll', action: pick(false) },
    ],
  });
}

function showNoAccessNotice() {
  removeModal();
  const notice = {
    heading: 'Sorry, your photos are not accessible',
    subHeading: `We can’t access your photos because you didn’t allow access. In order to add an image you need to go into your iPhone settings -> privacy -> photos and allow ${appName} to access your camera and library.`,
    rightOption: { message: 'Ok', action: removeModal },
    singleButton: true,
  };
  setTimeout(() => showModal(cogModalTypes.cogOption, notice), noticeDelay);
}
