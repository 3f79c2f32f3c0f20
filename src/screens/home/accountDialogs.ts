import { useEffect } from 'react';
import { appName, appstoreURL, playstoreURL } from '@/core/constants/appInfo';
import type { CogOptionData } from '@/core/dialogs/CogOptionModal';
import { cogModalTypes, removeModal, removeOwnModal, showModal } from '@/core/dialogs/ModalHost';
import { withQuery } from '@/core/requests/withQuery';
import { settings } from '@/core/settings';
import { useSelector } from '@/core/store';
import { links } from '@/platform/links';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';

/**
 * Shows a dialog as soon as the server reports that this app version is unsupported or that the
 * account is suspended. The user can only press the dialog's buttons.
 */
export function useAccountDialogs(): void {
  const isSupported = useSelector(
    ({ apiSupportedState }) => apiSupportedState?.api_supported ?? true,
  );
  const isSuspended = useSelector(
    ({ userDeactivatedState }) => userDeactivatedState?.user_deactivated ?? false,
  );

  useEffect(() => {
    const dialog = isSupported ? isSuspended && suspensionDialog() : updateDialog();
    if (!dialog) return;
    showModal(cogModalTypes.cogOption, dialog);
    return () => removeOwnModal(dialog);
  }, [isSupported, isSuspended]);
}

const updateDialog = (): CogOptionData => ({
  heading: `Update ${appName}`,
  subHeading: `There's a new update available for ${appName}! Download the update to get the latest features!`,
  singleButton: true,
  rightOption: { message: 'Update', action: openStore },
});

const suspensionDialog = (): CogOptionData => ({
  heading: 'Your account has been suspended due to inappropriate use.',
  subHeading: 'Please contact us if you have any questions.',
  leftOption: { message: 'Email Admin', action: writeToSupport },
  rightOption: { message: 'Log Out', action: logOut },
});

const open = (address: string, warning: string) =>
  links.open(address).catch(() => AppManager.showWarning(warning));

const openStore = () =>
  open(
    AppManager.platformIsIOS() ? appstoreURL : playstoreURL,
    'Failed to open application store URL: ',
  );

function writeToSupport() {
  const id = APIManager.getLoggedInUserId();
  const mail = { subject: `Blocked User Request from ${id}`, body: `user ${id}` };
  open(
    withQuery(`mailto:${settings.supportEmail}`, mail),
    `Failed to send deactivated email - userID: ${id}`,
  );
}

function logOut() {
  removeModal();
  AppManager.logOutAndGotoLoginScreen();
}
