import { permissions } from '@/platform/permissions';
import { showAlert } from '../dialogs/alerts';

/**
 * Requests Android runtime permissions. If any is denied, shows `deniedText` and calls `onDenied`.
 */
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
