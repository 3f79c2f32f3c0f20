import { deleteMyAccount } from '@/core/appState/requests';
import { cogModalTypes, removeModal, showModal } from '@/core/dialogs/ModalHost';
import { dispatch } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { SettingsOptionRow, SettingsTextRow } from './settingsRows';

/**
 * Signs out only after the deletion, because signing out revokes the token that the request needs.
 */
async function deleteAccount() {
  const reply = await dispatch(deleteMyAccount());
  if (reply.ok) await AppManager.logOutAndGotoLoginScreen();
  return reply;
}

export function DeleteAccountRow() {
  const { isSending, send } = useSending();

  const onDeleteAccountPressed = () => {
    if (isSending) return;
    showModal(cogModalTypes.cogOption, {
      heading: 'Are you sure you want to delete this account?',
      subHeading: "You can't reverse this action.",
      leftOption: {
        message: 'Delete',
        action: () => {
          removeModal();
          send(deleteAccount, {
            failure: 'Your account could not be deleted.',
            showError: (reason) =>
              reason ? AppManager.showAlert(reason) : AppManager.showDefaultError(),
          });
        },
      },
      rightOption: { message: 'Keep', action: removeModal },
    });
  };

  return (
    <SettingsOptionRow
      description="Switch your profile off if you don’t want anyone to see your new or old reviews, listens, or profile. Please note: People who are currently following you will no longer be able to see your new or old posts and reviews."
      heading="Delete my account"
      isBusy={isSending}
      isLast
      onPress={onDeleteAccountPressed}
    />
  );
}

/** Succeeds whatever the server responds, but may wait a few seconds for the response. */
const logOut = () => AppManager.logOutAndGotoLoginScreen().then(() => ({ ok: true }) as const);

export function LogOutRow() {
  const { isSending, send } = useSending();
  return (
    <SettingsTextRow
      font="large-semiBold-textGrey"
      isBusy={isSending}
      isLast
      label="Log out"
      onPress={() => send(logOut)}
    />
  );
}
