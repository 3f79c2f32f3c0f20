import { refused } from '@/server/commands/operation';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';

type Passwords = [oldPassword: string, newPassword?: string];

/** It never waits for a connection: the password would change later, without a word. */
async function ask(passwords: Passwords) {
  if (APIManager.checkWebSocketConnected()) return APIManager.changeUserPassword.ask(...passwords);
  await AppManager.checkInternetIsConected(true);
  return refused;
}

/** Has the server check the old password and, given a new one, change it. `refusal` tells of a no. */
export function usePasswordCommand(refusal: string) {
  const { isSending, send } = useSending();
  const sendPasswords = (passwords: Passwords, onAccepted: () => void) =>
    send(() => ask(passwords), {
      onSent: ({ body }) =>
        body.change_password_response ? onAccepted() : AppManager.showAlert(refusal),
      say: AppManager.showDefaultError,
    });
  return { isSending, sendPasswords };
}
