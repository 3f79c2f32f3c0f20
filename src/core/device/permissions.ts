import { permissions } from '@/platform/permissions';
import { showAlert } from '../dialogs/alerts';

/** Asks for Android's runtime permissions; one that is denied denies them all. */
export async function checkForAndroidPermissions(
  onDenied: () => void,
  names: string[],
  deniedText: string,
  onGranted: () => void,
): Promise<void> {
  if (await permissions.request(names)) {
    onGranted();
    return;
  }
  showAlert(deniedText);
  onDenied();
}
