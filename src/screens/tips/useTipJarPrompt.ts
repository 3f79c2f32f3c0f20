/*
 * Shows a dialog while the store's flag is set, tips aren't enabled and the screen has focus.
 * `linkTipJar` sets the flag from the form; as it lives in the store, it is still there when the
 * screen that uses this hook gains focus.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { cogModalTypes, removeModal, showModal } from '@/core/dialogs/ModalHost';
import { dispatch, useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { toggleTipJarVerificationPopup } from '@/state/user/UserActionCreators';

/**
 * After the user links a payment service, offers the support chat, where the tip jar is activated.
 */
export function useTipJarPrompt(): void {
  const isWanted = useSelector(
    ({ user }) => user.showTipJarVerificationPopup && !user.userProfileData.tips_enabled,
  );
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isWanted || !isFocused) return;
    showModal(cogModalTypes.cogOption, {
      heading: 'Activate your tip jar',
      subHeading:
        "You've linked your payment account. Now chat with us to verify your identity and activate your tip jar.",
      leftOption: { message: 'Cancel', action: close },
      rightOption: {
        message: 'Go to chat',
        // `close` runs first, so the flag is cleared before the chat opens.
        action: () => {
          close();
          AppManager.openSupportChat();
        },
      },
    });
  }, [isWanted, isFocused]);
}

/**
 * Both buttons end here. If the flag stayed set, the effect would show the dialog again at the
 * next focus.
 */
function close(): void {
  dispatch(toggleTipJarVerificationPopup(false));
  removeModal();
}
