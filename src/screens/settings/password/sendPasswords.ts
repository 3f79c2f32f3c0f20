import { defaultError } from '@/core/dialogs/alerts';
import type { RequestResult } from '@/core/requests/RequestResult';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';

/**
 * Verifies the old password and, if `newPassword` is given, changes it. Fails at once without a
 * connection: a queued request could change the password long after the press.
 */
export async function sendPasswords(
  oldPassword: string,
  newPassword?: string,
): Promise<RequestResult> {
  if (!APIManager.checkWebSocketConnected()) {
    await AppManager.checkInternetIsConected(true);
    return { ok: false };
  }
  const outcome = await APIManager.changeUserPassword.ask(oldPassword, newPassword);
  const isWrong = outcome.ok && !outcome.body.change_password_response;
  return isWrong ? { ok: false, message: '' } : outcome;
}

/**
 * Shows an alert for a failure of `sendPasswords`: `refusal` if the server rejected the request,
 * else the default error.
 */
export const alertFailure = (refusal: string) => (reason?: string) =>
  AppManager.showAlert(reason === undefined ? defaultError : refusal);
