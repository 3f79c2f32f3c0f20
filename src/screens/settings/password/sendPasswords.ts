import { defaultError } from '@/core/dialogs/alerts';
import type { RequestResult } from '@/core/requests/RequestResult';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';

/**
 * Has the server check the old password and, given a new one, change it. It never waits for a
 * connection: the password would change long after the press.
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
  return outcome.ok && !outcome.body.change_password_response
    ? { ok: false, message: '' }
    : outcome;
}

/** Alerts a failure of `sendPasswords`: with `refusal` when the server has said no. */
export const alertFailure = (refusal: string) => (reason?: string) =>
  AppManager.showAlert(reason === undefined ? defaultError : refusal);
